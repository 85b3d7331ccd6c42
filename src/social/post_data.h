#pragma once

#include "platform/xml.h"

#include <map>
#include <string>
#include <vector>

// A post as data/social.xml describes it. Its texts are looked up when it leaves, so that it
// speaks the player's language of that moment.
class PostData final {
public:
    using Tags = std::map<std::string, std::string>;
    using Fields = std::map<std::string, std::string>;  // by the social network's names

    explicit PostData(const Xml& element);

    const std::string& id() const { return _id; }
    // The texts hold the values of the tags that the post has; what is missing is empty.
    Fields toFBPost(const Tags& values) const;
    // What the publisher's page writes on the button below it.
    std::string actionLabel() const;

private:
    std::string pictureAddress() const;

    std::string _id;
    std::string _description, _linkName, _caption, _action;  // ids of texts
    std::string _linkUrl, _linkSource, _picture, _message;
    std::vector<std::string> _tags;
};

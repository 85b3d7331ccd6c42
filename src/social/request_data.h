#pragma once

#include "platform/xml.h"

#include <map>
#include <string>
#include <vector>

// What friends are asked for, as data/social.xml describes it.
class RequestData final {
public:
    using Tags = std::map<std::string, std::string>;

    explicit RequestData(const Xml& element);

    // In the language of the moment, with the values of the tags that it has.
    std::string title(const Tags& values) const { return text(_title, values); }
    std::string message(const Tags& values) const { return text(_message, values); }

private:
    std::string text(const std::string& id, const Tags& values) const;

    std::string _title, _message;  // ids of texts
    std::vector<std::string> _tags;
};

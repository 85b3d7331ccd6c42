#include "social/post_data.h"

#include "engine/loc_manager.h"
#include "engine/settings.h"
#include "platform/files.h"

PostData::PostData(const Xml& element)
    : _id(element.attribute("id")),
      _description(element.text("descriptionID")),
      _linkName(element.child("link").text("nameID")),
      _caption(element.child("link").text("captionID")),
      _action(element.child("link").text("actionID")),
      _linkUrl(element.child("link").text("url")),
      _linkSource(element.child("link").text("source")),
      _picture(element.text("pictureUrl")),
      _message(element.text("message")) {
    for (const Xml& tag : element.children("dynamicTag")) _tags.push_back(tag.attribute("type"));
}

PostData::Fields PostData::toFBPost(const Tags& values) const {
    LocManager& texts = LocManager::getInstance();
    for (const std::string& tag : _tags) {
        const auto value = values.find(tag);
        texts.registerVar(tag, value == values.end() ? "" : value->second);
    }
    return {{"message", _message},
            {"description", texts.getStringByID(_description)},
            {"link", _linkUrl.empty() ? Settings::text("socialApplicationPage") : _linkUrl},
            {"name", texts.getStringByID(_linkName)},
            {"caption", texts.getStringByID(_caption)},
            {"picture", pictureAddress()},
            {"source", _linkSource}};
}

std::string PostData::actionLabel() const {
    return LocManager::getInstance().getStringByID(_action);
}

std::string PostData::pictureAddress() const {
    if (Files::isAddress(_picture)) return _picture;
    return Settings::text("staticContent") + "fbicons/" + _picture;
}

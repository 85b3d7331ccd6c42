#include "social/request_data.h"

#include "engine/loc_manager.h"

RequestData::RequestData(const Xml& element)
    : _title(element.text("titleID")), _message(element.text("messageID")) {
    for (const Xml& tag : element.children("dynamicTag")) _tags.push_back(tag.attribute("type"));
}

std::string RequestData::text(const std::string& id, const Tags& values) const {
    LocManager& texts = LocManager::getInstance();
    for (const std::string& tag : _tags) {
        const auto value = values.find(tag);
        texts.registerVar(tag, value == values.end() ? "" : value->second);
    }
    return texts.getStringByID(id);
}

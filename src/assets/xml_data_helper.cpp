/*
 * Turns XML elements into records and searches lists and trees of them. dumpToObjectXML() calls
 * itself for nested elements, so a record mirrors the tree, while the two searches return the
 * first match, or an empty Xml when there is none.
 */
#include "assets/xml_data_helper.h"

Record XMLDataHelper::dumpToObjectXML(const Xml& element) {
    Record record;
    if (!element.hasElements()) {
        if (element) record.set(element.name(), element.text());
        return record;
    }
    // Children of one name stay in document order; the order between different names is lost.
    std::map<std::string, std::vector<Xml>> childrenByName;
    for (const Xml& child : element.children()) childrenByName[child.name()].push_back(child);
    for (const auto& [name, children] : childrenByName) {
        // Only a single child without elements becomes a plain text. Two such children,
        // <b>1</b><b>2</b>, become a list of two records, in which "b" is 1 and then 2.
        if (children.size() == 1 && !children.front().hasElements()) {
            record.set(name, children.front().text());
            continue;
        }
        Record::List records;
        for (const Xml& child : children) records.push_back(dumpToObjectXML(child));
        record.set(name, std::move(records));
    }
    // The prefix keeps an attribute apart from a child of the same name: "id" is stored as
    // "ATTRIBUTE_id".
    for (const auto& [name, value] : element.attributes()) record.set(ATTRIBUTE_PREFIX + name, value);
    return record;
}

Xml XMLDataHelper::getDataFromListWithPropertyXML(const std::vector<Xml>& elements,
                                                  const std::string& attribute, const std::string& value) {
    for (const Xml& element : elements) {
        // hasAttribute is asked first, so that an element without the attribute can't pass for one
        // with an empty value.
        if (element.hasAttribute(attribute) && element.attribute(attribute) == value) return element;
    }
    return {};
}

Xml XMLDataHelper::getChildWithPropertyXML(const Xml& element, const std::string& child,
                                           const std::string& text) {
    for (const Xml& candidate : element.children()) {
        const std::vector<Xml> found = candidate.children(child);
        if (found.size() == 1 && found.front().text() == text) return candidate;
    }
    return {};
}

void XMLDataHelper::doOnEveryNodeXML(const Xml& element, const std::function<void(const Xml&)>& visit) {
    visit(element);
    for (const Xml& child : element.children()) doOnEveryNodeXML(child, visit);
}

#include "platform/xml.h"

#include "platform/numbers.h"

#include <algorithm>
#include <pugixml.hpp>
#include <sstream>

namespace {

pugi::xml_node at(void* node) {
    return pugi::xml_node(static_cast<pugi::xml_node_struct*>(node));
}

// The library wants its names to end with a zero; hardly one is long enough to need the heap.
class Terminated {
public:
    explicit Terminated(std::string_view name) {
        if (name.size() >= sizeof _short) _long = name;
        if (_long.empty()) _short[name.copy(_short, sizeof _short - 1)] = 0;
    }
    operator const char*() const { return _long.empty() ? _short : _long.c_str(); }

private:
    char _short[48];
    std::string _long;
};

bool isText(const pugi::xml_node& node) {
    return node.type() == pugi::node_pcdata || node.type() == pugi::node_cdata;
}

void collectText(const pugi::xml_node& node, std::string& text) {
    for (pugi::xml_node child = node.first_child(); child; child = child.next_sibling()) {
        if (isText(child)) {
            text += child.value();
        } else {
            collectText(child, text);
        }
    }
}

void collect(const pugi::xml_node& node, const std::string& name, std::vector<pugi::xml_node>& found) {
    for (const pugi::xml_node& child : node) {
        if (child.name() == name) found.push_back(child);
        collect(child, name, found);
    }
}

// Whoever reads an element reads its children inside: a document that is nested
// without end, such as a stranger's level, would take all of the stack.
struct DepthLimit : pugi::xml_tree_walker {
    static constexpr int MOST_LEVELS = 200;
    bool for_each(pugi::xml_node&) override { return depth() < MOST_LEVELS; }
};

}  // namespace

Xml Xml::parse(std::string_view text, std::string* error) {
    auto document = std::make_shared<pugi::xml_document>();
    const auto result =
        document->load_buffer(text.data(), text.size(), pugi::parse_default, pugi::encoding_utf8);
    const pugi::xml_node root = document->document_element();
    if (DepthLimit limit; result && !document->traverse(limit)) {
        if (error) *error = "too many elements inside each other";
        return {};
    }
    if (result && root) return Xml(document, root.internal_object());
    if (error) {
        const size_t offset = std::min(size_t(std::max<ptrdiff_t>(result.offset, 0)), text.size());
        const auto line = 1 + std::count(text.begin(), text.begin() + ptrdiff_t(offset), '\n');
        *error = "line " + std::to_string(line) + ": " + (result ? "no element" : result.description());
    }
    return {};
}

Xml Xml::create(const std::string& name) {
    auto document = std::make_shared<pugi::xml_document>();
    return Xml(document, document->append_child(name.c_str()).internal_object());
}

std::string Xml::name() const {
    return at(_node).name();
}

std::string Xml::text() const {
    std::string text;
    collectText(at(_node), text);
    return text;
}

bool Xml::hasElements() const {
    for (const pugi::xml_node& child : at(_node)) {
        if (child.type() == pugi::node_element) return true;
    }
    return false;
}

Xml Xml::parent() const {
    const pugi::xml_node parent = at(_node).parent();
    return parent.type() == pugi::node_element ? make(parent.internal_object()) : Xml();
}

Xml Xml::child(std::string_view name) const {
    return make(at(_node).child(Terminated(name)).internal_object());
}

std::vector<Xml> Xml::children(std::string_view name) const {
    std::vector<Xml> found;
    const Terminated wanted(name);
    pugi::xml_node child = name.empty() ? at(_node).first_child() : at(_node).child(wanted);
    for (; child; child = name.empty() ? child.next_sibling() : child.next_sibling(wanted))
        if (child.type() == pugi::node_element) found.push_back(make(child.internal_object()));
    return found;
}

std::vector<Xml> Xml::descendants(std::string_view name) const {
    std::vector<pugi::xml_node> nodes;
    collect(at(_node), std::string(name), nodes);
    std::vector<Xml> found;
    for (const pugi::xml_node& node : nodes) found.push_back(make(node.internal_object()));
    return found;
}

std::vector<Xml> Xml::select(const std::string& xpath) const {
    std::vector<Xml> found;
    for (const pugi::xpath_node& node : at(_node).select_nodes(xpath.c_str())) {
        if (node.node()) found.push_back(make(node.node().internal_object()));
    }
    return found;
}

size_t Xml::offset() const {
    return size_t(std::max<ptrdiff_t>(at(_node).offset_debug(), 0));
}

bool Xml::hasAttribute(std::string_view name) const {
    return bool(at(_node).attribute(Terminated(name)));
}

std::string Xml::attribute(std::string_view name, std::string_view fallback) const {
    const pugi::xml_attribute attribute = at(_node).attribute(Terminated(name));
    return attribute ? attribute.value() : std::string(fallback);
}

std::vector<std::pair<std::string, std::string>> Xml::attributes() const {
    std::vector<std::pair<std::string, std::string>> all;
    for (const pugi::xml_attribute& attribute : at(_node).attributes()) {
        all.emplace_back(attribute.name(), attribute.value());
    }
    return all;
}

std::string Xml::text(std::string_view name, std::string_view fallback) const {
    const Xml element = child(name);
    return element ? element.text() : std::string(fallback);
}

// Documents are full of numbers, and hardly any of them needs more than its one text.
template <class T>
static T readNumber(const pugi::xml_node& element, T fallback, T (*read)(std::string_view, T)) {
    const pugi::xml_node first = element.first_child();
    if (!first || (isText(first) && !first.next_sibling())) return read(first.value(), fallback);
    std::string text;
    collectText(element, text);
    return read(text, fallback);
}

double Xml::number(std::string_view name, double fallback) const {
    return readNumber(at(_node).child(Terminated(name)), fallback, Numbers::toNumber);
}

int Xml::integer(std::string_view name, int fallback) const {
    return readNumber(at(_node).child(Terminated(name)), fallback, Numbers::toInteger);
}

bool Xml::isTrue(std::string_view name) const {
    return text(name) == "true";
}

bool Xml::notFalse(std::string_view name) const {
    return text(name) != "false";
}

Xml Xml::append(const std::string& name) {
    return make(at(_node).append_child(name.c_str()).internal_object());
}

Xml Xml::append(const std::string& name, const std::string& text) {
    Xml element = append(name);
    element.setText(text);
    return element;
}

Xml Xml::appendCopy(const Xml& element) {
    return make(at(_node).append_copy(at(element._node)).internal_object());
}

void Xml::setText(const std::string& text) {
    pugi::xml_node node = at(_node);
    while (node.first_child()) node.remove_child(node.first_child());
    if (!text.empty()) node.append_child(pugi::node_pcdata).set_value(text.c_str());
}

void Xml::setAttribute(const std::string& name, const std::string& value) {
    pugi::xml_node node = at(_node);
    pugi::xml_attribute attribute = node.attribute(name.c_str());
    if (!attribute) attribute = node.append_attribute(name.c_str());
    attribute.set_value(value.c_str());
}

void Xml::remove(const Xml& child) {
    at(_node).remove_child(at(child._node));
}

Xml Xml::copy() const {
    if (!_node) return {};
    auto document = std::make_shared<pugi::xml_document>();
    return Xml(document, document->append_copy(at(_node)).internal_object());
}

std::string Xml::toText() const {
    std::ostringstream stream;
    at(_node).print(stream, "  ");
    return stream.str();
}

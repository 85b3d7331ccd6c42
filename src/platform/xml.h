#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace pugi {
class xml_document;
}

// An element of an XML document, which it keeps alive. An element that isn't
// there is false, has no name, no text and no children.
class Xml {
public:
    Xml() = default;

    // The root element; comments, instructions and blank texts are dropped. False,
    // with the reason and its line, when the text is not well-formed.
    static Xml parse(std::string_view text, std::string* error = nullptr);
    static Xml create(const std::string& name);

    explicit operator bool() const { return _node != nullptr; }
    bool operator==(const Xml& other) const { return _node == other._node; }

    std::string name() const;
    std::string text() const;  // all text directly and deeper below, in order
    bool hasElements() const;

    Xml parent() const;
    Xml child(std::string_view name) const;                       // the first of that name
    std::vector<Xml> children(std::string_view name = {}) const;  // all, or those of that name
    std::vector<Xml> descendants(std::string_view name) const;
    std::vector<Xml> select(const std::string& xpath) const;  // the elements that an XPath expression finds

    // Where the element begins in the text that it was parsed from.
    size_t offset() const;

    bool hasAttribute(std::string_view name) const;
    std::string attribute(std::string_view name, std::string_view fallback = {}) const;
    std::vector<std::pair<std::string, std::string>> attributes() const;

    // The text of a child element, read in the ways that all data files share.
    std::string text(std::string_view child, std::string_view fallback = {}) const;
    double number(std::string_view child, double fallback = 0) const;
    int integer(std::string_view child, int fallback = 0) const;  // the fraction is cut
    bool isTrue(std::string_view child) const;                    // exactly "true"
    bool notFalse(std::string_view child) const;                  // anything but "false", also nothing

    Xml append(const std::string& name);
    Xml append(const std::string& name, const std::string& text);
    Xml appendCopy(const Xml& element);
    void setText(const std::string& text);
    void setAttribute(const std::string& name, const std::string& value);
    void remove(const Xml& child);
    Xml copy() const;  // a document of its own

    std::string toText() const;  // the element, indented; without an XML declaration

private:
    using Document = std::shared_ptr<pugi::xml_document>;
    Xml(Document document, void* node) : _document(std::move(document)), _node(node) {}
    Xml make(void* node) const { return node ? Xml(_document, node) : Xml(); }

    Document _document;
    void* _node = nullptr;
};

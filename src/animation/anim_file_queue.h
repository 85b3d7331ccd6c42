#pragma once

#include "assets/generic_xml_loader.h"

#include <deque>

// Reads data files strictly one after another, so that each may refer to what the
// files before it hold. A file that is missing or faulty is passed over; its loader
// has logged it.
class AnimFileQueue final : public Object {
public:
    using Reader = std::function<void(const Xml& root)>;
    using Done = std::function<void()>;

    explicit AnimFileQueue(Reader read) : _read(std::move(read)) {}

    // The function runs when the last of these files has been read or passed over.
    void load(const std::vector<std::string>& paths, Done done = {});

private:
    struct Entry {
        std::string path;
        Done done;
    };

    void startNext();
    void onFile(Event& event);

    Reader _read;
    std::deque<Entry> _waiting;
    Ref<GenericXMLLoader> _loading;
};

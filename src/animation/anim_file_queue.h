#pragma once

#include "assets/generic_xml_loader.h"

#include <deque>

// Reads data files strictly one after another, so that each may refer to what the
// files before it hold.
class AnimFileQueue final : public Object {
public:
    using Reader = std::function<void(const Xml& root)>;
    using Done = std::function<void()>;
    using Failed = std::function<void(const std::string& error)>;  // names the file

    explicit AnimFileQueue(Reader read) : _read(std::move(read)) {}

    // One of the functions runs, once. Where nobody takes a failure, a file that is
    // missing or faulty is passed over; its loader has logged it. Without files it
    // waits for those before.
    void load(const std::vector<std::string>& paths, Done done = {}, Failed failed = {});

private:
    struct Group {
        std::deque<std::string> paths;
        Done done;
        Failed failed;
    };

    void startNext();
    void onFile(Event& event);
    void endGroup(const std::string& error);

    Reader _read;
    std::deque<Group> _groups;
    Ref<GenericXMLLoader> _loading;
};

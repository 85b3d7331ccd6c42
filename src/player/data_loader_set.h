#pragma once

#include "player/data_loader.h"

#include <functional>
#include <vector>

// Data files that are needed together. It tells once: that all are in, or which
// one failed.
class DataLoaderSet : public Object {
public:
    using Done = std::function<void()>;
    using Failed = std::function<void(const std::string& error)>;  // names the file

    Ref<DataLoader> add(const std::string& path);  // an xmlDataObject, started in this order

    void initialize(Done done, Failed failed = {});

protected:
    const std::vector<Ref<DataLoader>>& loaders() const { return _loaders; }

private:
    void onLoaded(Event& event);
    void onFailed(Event& event);

    std::vector<Ref<DataLoader>> _loaders;
    Done _done;
    Failed _failed;
};

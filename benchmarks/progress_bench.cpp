#include "engine/gomble_engine.h"
#include "measure.h"
#include "platform/loop.h"
#include "platform/numbers.h"
#include "platform/storage.h"
#include "player/saved_game.h"
#include "server/data_layer.h"

#include <filesystem>
#include <pugixml.hpp>

namespace {

// Somebody who has played everything.
class FullProgress {
public:
    FullProgress() {
        Storage::setFolder(_folder);
        data.load();
        SavedGame& game = SavedGame::getInstance();
        for (int i = 0; i < game.getLevelCount(); ++i)
            game.setGameScore(i / 30 + 1, i % 30 + 1, 5, 20'000 + i, 1000 + i);
        data.save();
        Storage::finish();
    }
    ~FullProgress() {
        Storage::finish();
        Storage::setFolder(_before);
        std::filesystem::remove_all(_folder);
    }

    DataLayer& data = DataLayer::getInstance();

private:
    Ref<GombleEngine> _engine = make<GombleEngine>();
    std::string _before = Storage::folder();
    std::string _folder = std::filesystem::temp_directory_path() / "gomble-progress-bench";
};

// What any program has to do that wants to know the file's numbers.
double readPlainly(const pugi::xml_node& element) {
    double sum = 0;
    for (pugi::xml_node child = element.first_child(); child; child = child.next_sibling())
        sum += child.type() == pugi::node_pcdata ? Numbers::toNumber(child.value()) : readPlainly(child);
    return sum;
}

double sSum = 0;  // so that the work isn't left out

void readPlainly() {
    const std::string text = Storage::read(DataLayer::PROGRESS_FILE);
    pugi::xml_document document;
    document.load_buffer(text.data(), text.size());
    sSum += readPlainly(document);
}

}  // namespace

double millisecondsOfASave() {
    FullProgress progress;
    std::vector<double> times;
    for (int i = 0; i < 200; ++i) {
        SavedGame::getInstance().addPeppers(1);
        const auto start = std::chrono::steady_clock::now();
        progress.data.save();
        times.push_back(
            std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
        Loop::turn();
    }
    std::ranges::sort(times);
    return times[times.size() * 95 / 100];  // hardly any may be felt
}

double progressAgainstBareReading() {
    FullProgress progress;
    return timeRatio([&] { progress.data.load(); }, [] { readPlainly(); }, 2001);
}

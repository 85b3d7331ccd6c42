/*
 * Times saving and loading for a player who has a score in each level. FullProgress builds that
 * state and puts the storage folder back at its end, while millisecondsOf() repeats a task and
 * returns a high percentile instead of the mean.
 */
#include "engine/gomble_engine.h"
#include "measure.h"
#include "platform/loop.h"
#include "platform/storage.h"
#include "player/saved_game.h"
#include "server/data_layer.h"
#include "workshop/passing_player.h"

namespace {

// Somebody who has played everything.
class FullProgress {
public:
    FullProgress() {
        data.load();
        SavedGame& game = SavedGame::getInstance();
        // Both numbers count from 1: index 31 becomes 2 and 2.
        for (int i = 0; i < game.getLevelCount(); ++i)
            game.setGameScore(i / 30 + 1, i % 30 + 1, 5, 20'000 + i, 1000 + i);
        data.save();
        Storage::finish();
    }
    ~FullProgress() { Storage::setFolder(_before); }

    DataLayer& data = DataLayer::getInstance();

private:
    Ref<GombleEngine> _engine = make<GombleEngine>();
    // Declared before _player, so that the folder is noted before the passing player is set up.
    std::string _before = Storage::folder();
    const PassingPlayer _player{"bench"};
};

// Of a frame. The slower ones count, as hardly any may be felt.
double millisecondsOf(const std::function<void()>& task) {
    std::vector<double> times;
    for (int i = 0; i < 200; ++i) {
        const auto start = std::chrono::steady_clock::now();
        task();
        times.push_back(
            std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
        // Outside the measured span, so what the loop does here isn't counted.
        Loop::turn();
    }
    std::ranges::sort(times);
    // Of 200 sorted times this takes index 190, which leaves nine behind it.
    return times[times.size() * 95 / 100];
}

}  // namespace

double millisecondsOfASave() {
    FullProgress progress;
    return millisecondsOf([&] {
        SavedGame::getInstance().addPeppers(1);
        progress.data.save();
    });
}

double millisecondsOfALoad() {
    FullProgress progress;
    return millisecondsOf([&] { progress.data.load(); });
}

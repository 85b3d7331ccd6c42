/*
 * Times the whole frame and single steps with watches that average over 30 measurements, and
 * writes each new mean to its own line on the stage. The setting is read once, so a change to it
 * takes effect at the next start.
 */
#include "engine/fps_counter.h"

#include "engine/settings.h"
#include "platform/app.h"
#include "platform/clock.h"
#include "platform/numbers.h"
#include "platform/text_field.h"

#include <fstream>
#include <unistd.h>

namespace {

constexpr int FRAMES = 30;  // that a mean is made of
constexpr int FIRST_STEP = 3;
constexpr double LINE_HEIGHT = 15;

// A time that is taken again and again.
struct Watch {
    double started = Clock::now();
    double total = 0;
    int count = 0;

    // The mean in milliseconds, each time there is a new one; else 0.
    double stop() {
        total += Clock::now() - started;
        if (++count < FRAMES) return 0;
        count = 0;
        return std::exchange(total, 0) / FRAMES;
    }
};

bool isEnabled() {
    static const bool enabled = Settings::text("showFrameRate") == "true";
    return enabled;
}

void write(int line, const std::string& text) {
    static std::vector<Ref<TextField>> lines;
    while (int(lines.size()) <= line) {
        auto field = make<TextField>(150, LINE_HEIGHT);
        field->setFormat({.color = 0xAA1144});
        field->setMouseEnabled(false);
        field->setY(LINE_HEIGHT * double(lines.size()));
        App::get().stage().addChild(field);
        lines.push_back(field);
    }
    lines[size_t(line)]->setText(text);
}

int megabytesInUse() {
    long all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    // The second number in statm counts resident pages; 25600 pages of 4096 bytes shift down to
    // 100.
    return int(resident * sysconf(_SC_PAGESIZE) >> 20);
}

std::map<std::string, Watch>& steps() {
    static std::map<std::string, Watch> steps;
    return steps;
}

}  // namespace

void FpsCounter::update() {
    if (!isEnabled()) return;
    static Watch frame;
    // 30 frames in 500 milliseconds give a mean of 16.67 and so 60 fps.
    if (const double mean = frame.stop()) {
        write(0, std::to_string(roundHalfUp(1000 / mean)) + " fps average");
        write(1, std::to_string(megabytesInUse()) + " MB used");
    }
    // Set again after the writing, so the counter's own cost stays out of the next frame's time.
    frame.started = Clock::now();
}

void FpsCounter::start(const char* step) {
    if (isEnabled()) steps()[step].started = Clock::now();
}

void FpsCounter::end(const char* step, int line) {
    if (!isEnabled()) return;
    if (const double mean = steps()[step].stop()) {
        write(FIRST_STEP + line, step + (": " + Numbers::toText(std::trunc(mean * 1000) / 1000)) + " ms");
    }
}

#pragma once

#include "platform/object.h"

#include <string>
#include <vector>

// Keeps what players would hear while the clock is set by hand, as a WAV file: a way to
// judge all sounds and tunes together without playing. What comes after ten minutes is left out.
class SoundRecorder final : public Object {
public:
    void onFrame();  // once in each
    void save(const std::string& path) const;

private:
    std::vector<float> _heard;  // left and right by turns
};

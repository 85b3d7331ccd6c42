#include "platform/pixel_store.h"

#include <algorithm>
#include <new>
#include <set>
#include <sys/mman.h>

namespace {

// In frames. A sheet of an animation gives its pictures one after the other.
constexpr uint32_t KEPT_PIXELS = 30, KEPT_TEXTURES = 600, KEPT_WHEN_TIGHT = 60;
constexpr size_t MOST_TEXTURES = 40 << 20;  // bytes, unless more are in sight

uint32_t sFrame = 0;

// Those that hold something that they could let go of. Never ends, as pictures may end last.
std::set<Pixels::Store*>& holders() {
    static auto& stores = *new std::set<Pixels::Store*>;
    return stores;
}

}  // namespace

Pixels::Store::Store(int width, int height) : width(width), height(height) {}

Pixels::Store::Store(int width, int height, Source source, Memory memory)
    : width(width), height(height), _source(std::move(source)) {
    if (memory) fill(std::move(memory));
}

Pixels::Store::~Store() {
    holders().erase(this);
}

// The system hands memory out in pages, each when it is first touched, and for the thousands of a
// background that can take longer than all else. So large pictures ask for large pages.
Pixels::Store::Memory Pixels::Store::memoryFor(size_t pixels) {
    constexpr size_t LARGE_PAGE = 2 << 20, FROM_SYSTEM = 1 << 16;  // bytes
    const size_t bytes = pixels * sizeof(uint32_t);
    if (bytes < FROM_SYSTEM) return std::make_shared_for_overwrite<uint32_t[]>(pixels);
    void* memory = mmap(nullptr, bytes, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS, -1, 0);
    if (memory == MAP_FAILED) throw std::bad_alloc();
    if (bytes >= LARGE_PAGE) madvise(memory, bytes, MADV_HUGEPAGE);
    return {static_cast<uint32_t*>(memory), [bytes](uint32_t* first) { munmap(first, bytes); }};
}

std::span<uint32_t> Pixels::Store::pixels() {
    const size_t count = size_t(width) * height;
    if (!_memory && _source.read) fill(_source.read());
    if (!_memory) {
        _memory = memoryFor(count);
        std::fill(_memory.get(), _memory.get() + count, 0);
    }
    _lastRead = sFrame;
    return {_memory.get(), count};
}

void Pixels::Store::fill(Memory memory) {
    _memory = std::move(memory);
    _lastRead = sFrame;
    holders().insert(this);
}

void Pixels::Store::markWritten() {
    _source = {};
    for (auto& [area, textures] : _textures) textures.markOutdated();
}

Pixels::Store::Area Pixels::Store::areaOf(const Pixels& picture) const {
    const Rect shown = picture.shownInStore().scaled(picture.density());
    const int left = std::clamp(int(shown.x), 0, width - 1), top = std::clamp(int(shown.y), 0, height - 1);
    return {left, top, std::clamp(int(std::ceil(shown.right() - 1e-6)) - left, 1, width - left),
            std::clamp(int(std::ceil(shown.bottom() - 1e-6)) - top, 1, height - top)};
}

SDL_Texture* Pixels::Store::findTexture(const Area& area, int halvings) {
    const auto found = _textures.find(area);
    return found == _textures.end() ? nullptr : found->second.find(halvings, sFrame);
}

SDL_Texture* Pixels::Store::makeTexture(SDL_Renderer* renderer, const Area& area, int halvings) {
    holders().insert(this);
    return _textures[area].make(renderer, {at(area), area.width, area.height, width}, halvings, sFrame);
}

void Pixels::Store::forgetPixels() {
    if (_source.read && _textures.contains({0, 0, width, height})) _memory.reset();
}

void Pixels::Store::forgetUnseen(size_t awaited) {
    constexpr uint32_t PAUSE = 15;
    const uint32_t frame = sFrame++;
    const bool isTight = Textures::bytes() + awaited > MOST_TEXTURES;
    if (!isTight && frame % PAUSE != 0) return;
    // After a change of screen the old one's backgrounds go at once. Small pictures may be those
    // of an animation, which needs them again and again.
    const uint32_t oldest = frame - (isTight ? KEPT_WHEN_TIGHT : KEPT_TEXTURES);
    std::erase_if(holders(),
                  [&](Store* store) { return store->forgetBefore(frame, oldest, isTight ? frame : oldest); });
}

// Whether nothing is left to be let go of.
bool Pixels::Store::forgetBefore(uint32_t frame, uint32_t oldest, uint32_t oldestLarge) {
    if (_source.read && frame - _lastRead > KEPT_PIXELS) _memory.reset();
    for (auto each = _textures.begin(); each != _textures.end();) {
        const bool isEmpty = each->second.forgetBefore(oldest, oldestLarge);
        each = isEmpty ? _textures.erase(each) : std::next(each);
    }
    return _textures.empty() && !(_source.read && _memory);
}

/*
 * Turns packed pictures into textures, either at once or over several frames. Both ways first
 * group the parts by their store, so that a store is read once, and both end in Sheet::keep() on
 * the calling thread, while the reading may happen on others. begin() hands the reads to the
 * workers; goOn() must then be called until it returns true, and takes what has arrived from a
 * shared, locked list.
 */
#include "platform/unpacker.h"

#include "platform/clock.h"
#include "platform/workers.h"

#include <algorithm>
#include <map>

using Store = Pixels::Store;

void Unpacker::Sheet::keep(SDL_Renderer* renderer, Store::Memory pixels) const {
    // A store that is already filled keeps its pixels, and the newly read ones are dropped.
    if (!store->isReady()) store->fill(std::move(pixels));
    for (const SdlCanvas::Packed& part : parts) {
        if (!store->findTexture(part.area, part.halvings))
            store->makeTexture(renderer, part.area, part.halvings);
    }
    store->forgetPixels();
}

// The largest first: a background that is begun last keeps all others waiting.
std::vector<Unpacker::Sheet> Unpacker::sheetsOf(const Pictures& pictures) {
    std::map<Store*, Pictures> parts;
    for (const SdlCanvas::Packed& each : pictures) parts[&each.picture->store()].push_back(each);
    std::vector<Sheet> sheets;
    for (auto& [store, itsParts] : parts) sheets.push_back({store, std::move(itsParts)});
    std::ranges::sort(sheets, std::greater(),
                      [](const Sheet& sheet) { return sheet.store->width * sheet.store->height; });
    return sheets;
}

// A store counts once, however many of its parts are seen: 1024 by 1024 pixels make 4 MiB.
size_t Unpacker::bytesOf(const Pictures& pictures) {
    size_t pixels = 0;
    for (const Sheet& sheet : sheetsOf(pictures)) pixels += size_t(sheet.store->width) * sheet.store->height;
    return pixels * sizeof(uint32_t);
}

void Unpacker::unpackNow(SDL_Renderer* renderer, const Pictures& pictures) {
    const std::vector<Sheet> sheets = sheetsOf(pictures);
    std::vector<Store::Memory> unpacked(sheets.size());
    Workers::runTogether(
        sheets.size(), [&](size_t i) { unpacked[i] = sheets[i].store->source().read(); },
        [&](size_t i) { sheets[i].keep(renderer, std::move(unpacked[i])); });
}

void Unpacker::begin(const Pictures& pictures) {
    _sheets = sheetsOf(pictures);
    _missing = _sheets.size();
    // A new list for each round: tasks of an earlier one keep the old list alive and can't put
    // their indices in here.
    _arrivals = std::make_shared<Arrivals>();
    for (size_t i = _sheets.size(); i-- > 0;) {  // who is asked last begins first
        Workers::runSoon([arrivals = _arrivals, i, read = _sheets[i].store->source().read] {
            Store::Memory pixels = read();
            std::lock_guard lock(arrivals->mutex);
            arrivals->pixels.emplace_back(i, std::move(pixels));
        });
    }
}

bool Unpacker::goOn(SDL_Renderer* renderer) {
    constexpr double LONGEST_WORK = 8;  // milliseconds
    const double start = Clock::now();
    // The time is looked at between sheets, so a single large one may take longer than the limit.
    while (_missing > 0 && Clock::now() - start < LONGEST_WORK) {
        std::pair<size_t, Store::Memory> next;
        {
            std::lock_guard lock(_arrivals->mutex);
            if (_arrivals->pixels.empty()) return false;
            next = std::move(_arrivals->pixels.back());
            _arrivals->pixels.pop_back();
        }
        _sheets[next.first].keep(renderer, std::move(next.second));
        --_missing;
    }
    if (_missing == 0) _sheets.clear();
    return _missing == 0;
}

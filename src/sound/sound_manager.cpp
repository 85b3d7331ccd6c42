/*
 * Finds sounds by id in two groups, effects and tunes, and passes the work on to their
 * SoundEntity. registerSounds fills the groups, loadSounds reads the data, and the play methods
 * follow; an unknown id finds nothing and stays silent. _bgMusic remembers the latest tune, even a
 * stopped one, for pausing, resuming and replacing it. Muting turns a group's volume to 0 without
 * stopping anything.
 */
#include "sound/sound_manager.h"

#include "platform/random.h"

#include <span>

SoundManager& SoundManager::getInstance() {
    static SoundManager instance;
    return instance;
}

// The volumes of the sound list are made for a mixer this loud.
SoundManager::SoundManager() {
    SoundChannel::setGlobalVolume(4);
}

void SoundManager::registerSounds(const SoundAssetLoader& loader) {
    if (isHeardWith(loader)) return;
    for (Group* group : {&_effects, &_music}) {
        // A load under way keeps its entity alive beyond the group; stop() also withdraws a
        // pending play, so the old sound doesn't start later.
        for (const auto& sound : group->sounds) sound->stop();
        *group = {};
    }
    _bgMusic = nullptr;
    // New entities begin at master volume 1, which matches the fresh groups, so no applyVolume is
    // needed.
    for (const SoundAssetInfo& info : loader.assetsArray()) {
        (info.isMusic ? _music : _effects).sounds.push_back(make<SoundEntity>(info));
    }
    ROTATION_TICKING_DELTA = loader.rotationTick();
    TRANSLATION_TICKING_DELTA = loader.translationTick();
}

bool SoundManager::isHeardWith(const SoundAssetLoader& loader) const {
    // Registering promises unmuted sounds, so a muted group calls for a rebuild. With no channel
    // there is nothing to keep going.
    if (_music.muted || _effects.muted || SoundChannel::all().empty()) return false;
    // Tunes before effects, as in the loader's list, because the comparison depends on the order.
    std::vector<SoundAssetInfo> known;
    for (const Group* group : {&_music, &_effects}) {
        for (const auto& sound : group->sounds) known.push_back(sound->info());
    }
    return known == loader.assetsArray();
}

void SoundManager::loadSounds(const std::vector<std::string>& ids, std::function<void()> callback) {
    // One more than there are sounds, for this function: nothing is complete before
    // all of them have been asked for.
    auto left = std::make_shared<size_t>(1);
    // With two sounds still to be read the count goes from 1 to 3, the last line takes it to 2,
    // and the two answers bring it to 0. Had both been there already, it would reach 0 only in
    // that last line.
    const auto done = [left, callback = std::move(callback)] {
        if (--*left == 0) callback();
    };
    for (const std::string& id : ids) {
        SoundEntity* effect = _effects.find(id);
        SoundEntity* sound = effect ? effect : _music.find(id);
        if (!sound) continue;
        ++*left;
        sound->load(done);
    }
    done();
}

void SoundManager::playSoundById(const std::string& id, double startMs, double volume) {
    if (SoundEntity* effect = _effects.find(id)) effect->play(startMs, volume);
}

bool SoundManager::playBgMusic(const std::string& id, bool restart) {
    SoundEntity* tune = _music.find(id);
    if (_bgMusic && _bgMusic != tune) _bgMusic->stop();
    // Pausing empties the tune's instances, without which play() would leave it running; play()
    // then begins at 0.
    if (_bgMusic == tune && tune && restart) tune->pause();  // it stays loaded
    if (!tune) return false;
    _bgMusic = tune;
    tune->play();
    return true;
}

void SoundManager::stopBgMusic() {
    if (_bgMusic) _bgMusic->stop();
}

void SoundManager::pauseBgMusic() {
    if (_bgMusic) _bgMusic->pause();
}

void SoundManager::resumeBgMusic() {
    if (_bgMusic) _bgMusic->resume();
}

bool SoundManager::isMusicPlayingById(const std::string& id) const {
    const SoundEntity* tune = _music.find(id);
    return tune && tune->isPlaying();
}

void SoundManager::toggleMusicMute() {
    _music.muted = !_music.muted;
    _music.applyVolume();
}

void SoundManager::toggleSoundMute() {
    _effects.muted = !_effects.muted;
    _effects.applyVolume();
}

void SoundManager::setMasterMusicVolume(double volume) {
    // While muted the new volume is only stored, and is heard after unmuting.
    _music.volume = volume;
    _music.applyVolume();
}

void SoundManager::playGombleContactSound() {
    const bool first = Random::shared().uniform() < 0.5;
    playSoundById(first ? SoundEntityLibrary::GOMBLE_CONTACT1 : SoundEntityLibrary::GOMBLE_CONTACT2);
}

void SoundManager::playBandRings(double speed) {
    constexpr double GENTLE = 6, HARD = 12;
    // Speed 9 gives (9 - 6) / 6 = 0.5, 12 and above give 1, and 6 or less is silent.
    const double volume = std::min((speed - GENTLE) / (HARD - GENTLE), 1.0);
    if (volume > 0) playSoundById(SoundEntityLibrary::BAND_RINGS, 0, volume);
}

void SoundManager::playPepperContactSound(int caughtBefore) {
    const std::span sounds(SoundEntityLibrary::PEPPER_CATCH);
    // The first catch takes index 0; from the fifth on, the last sound repeats.
    playSoundById(sounds[std::min(size_t(caughtBefore), sounds.size() - 1)]);
}

void SoundManager::playStretchSound(int notch) {
    // Notch 1 takes index 0, and notch 9 is held to 6 and takes index 5.
    if (notch > 0) playSoundById(SoundEntityLibrary::STRETCH[std::min(notch, STRETCHES) - 1]);
}

SoundEntity* SoundManager::Group::find(const std::string& id) const {
    // With the same id twice in a group, the earlier entry is the one found.
    for (const auto& sound : sounds) {
        if (sound->name() == id) return sound.get();
    }
    return nullptr;
}

void SoundManager::Group::applyVolume() {
    for (const auto& sound : sounds) sound->setMasterVolume(muted ? 0 : volume);
}

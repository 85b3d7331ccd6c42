#pragma once

#include "sound/sound_entity.h"
#include "sound/sound_entity_library.h"

#include <functional>
#include <limits>
#include <string>
#include <vector>

class SoundAssetLoader;

// The one place where the game makes itself heard: effects by their id, and one
// tune at a time. An id that nobody registered is silence.
class SoundManager final {
public:
    // How far the player turns (radians) or slides (part of its way, 0 to 1) an
    // element between two ticks. Without a sound list it is not a number: no ticks.
    inline static double ROTATION_TICKING_DELTA = std::numeric_limits<double>::quiet_NaN();
    inline static double TRANSLATION_TICKING_DELTA = std::numeric_limits<double>::quiet_NaN();

    static SoundManager& getInstance();

    // Takes the sounds of data/sounds.xml in place of those known so far, unmuted. Where they are the
    // same, what is heard goes on.
    void registerSounds(const SoundAssetLoader& loader);

    // Sounds are read when a screen or level needs them. The callback comes once, when
    // each is there or has failed; before this returns if nothing was to be read.
    void loadSounds(const std::vector<std::string>& ids, std::function<void()> callback);

    void playSoundById(const std::string& id, double startMs = 0, double volume = 1);

    // Stops the tune that plays, unless it is the same one, and starts this one.
    // False when there is no such tune.
    bool playBgMusic(const std::string& id, bool restart = false);
    void stopBgMusic();
    void pauseBgMusic();
    void resumeBgMusic();
    // A tune that has run out by itself still counts as playing: menus don't start it again.
    bool isMusicPlayingById(const std::string& id) const;

    void toggleMusicMute();
    void toggleSoundMute();
    bool isMusicMuted() const { return _music.muted; }
    bool isSoundMuted() const { return _effects.muted; }
    void setMasterMusicVolume(double volume);

    // What happens in the game, and how it sounds.
    void playGombleContactSound();                      // one of two, by chance
    void playBandRings(double speed);                   // after a hard bounce, in metres a second
    void playPepperContactSound(int caughtBefore = 0);  // in the same flight
    static constexpr int STRETCHES = std::size(SoundEntityLibrary::STRETCH);
    void playStretchSound(int notch);  // up to STRETCHES; 0 is silent
    void playPlatformStartSound() { playSoundById(SoundEntityLibrary::PLATFORM_START); }
    void playPlatformLaunchSound() { playSoundById(SoundEntityLibrary::PLATFORM_LAUNCH); }
    void playCharacterVictorySound() { playSoundById(SoundEntityLibrary::PLATFORM_END); }
    void playAbilityStarted() { playSoundById(SoundEntityLibrary::ABILITY_ACTIVATED); }
    void playRemoveObstacle() { playSoundById(SoundEntityLibrary::ABILITY_REMOVEOBSTACLE); }
    void playDinerosAdd() { playSoundById(SoundEntityLibrary::DINEROS_ADD); }
    void playDinerosSpend() { playSoundById(SoundEntityLibrary::DINEROS_SPEND); }
    void playHeartsAdd() { playSoundById(SoundEntityLibrary::HEARTS_ADD); }
    void playHeartsSpend() { playSoundById(SoundEntityLibrary::HEARTS_SPEND); }
    void playHeartsRatingButton() { playSoundById(SoundEntityLibrary::HEARTS_RATING); }
    void playUnlockSound() { playSoundById(SoundEntityLibrary::UNLOCK); }
    void playPopupOpenSound() { playSoundById(SoundEntityLibrary::POPUP_OPEN); }
    void playPopupCloseSound() { playSoundById(SoundEntityLibrary::POPUP_CLOSE); }
    void playGrumpyBlockerSound() { playSoundById(SoundEntityLibrary::GRUMPY_BLOCKER); }

private:
    bool isHeardWith(const SoundAssetLoader& loader) const;

    // Effects or tunes: the sounds of one kind share a volume and a mute switch.
    struct Group {
        std::vector<Ref<SoundEntity>> sounds;  // in the order of the list; the first of an id counts
        double volume = 1;
        bool muted = false;

        SoundEntity* find(const std::string& id) const;
        void applyVolume();
    };

    SoundManager();

    Group _effects;
    Group _music;
    Ref<SoundEntity> _bgMusic;
};

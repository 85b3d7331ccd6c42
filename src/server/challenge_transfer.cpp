#include "server/challenge_transfer.h"

ChallengeTransfer& ChallengeTransfer::getInstance() {
    static ChallengeTransfer instance;
    return instance;
}

void ChallengeTransfer::loadChallengeLevels(Done done) {
    if (done) done();
}

void ChallengeTransfer::saveChallengeLevel(Done, const std::string&, int, int, const std::string&,
                                           const std::string&, const std::string&, int, int) {}

void ChallengeTransfer::loadChallengeLevelData(Answer, int, const std::string&) {}

void ChallengeTransfer::resignChallenge(Answer, const std::string&, int) {}

void ChallengeTransfer::deleteResignedMaps() {}

#pragma once

#include "platform/xml.h"

#include <string>
#include <vector>

// A particle effect as the data describes it. Lengths are pixels, angles degrees.
struct ParticleFXDescription {
    static constexpr int MAX_NUMBER_FX_PARTICLES = 20;

    // Throws when the type is unknown.
    explicit ParticleFXDescription(const Xml& element);

    struct Range {
        double low, high;
        double random() const;
    };

    enum Type { EXPLOSION, TEXT, VARIABLE_TEXT } type;
    std::string name;
    double duration;  // seconds
    int numParticles;
    std::string imagesPath;           // the folder
    std::vector<std::string> images;  // each particle shows one of them
    std::vector<Xml> texts;           // or one of these
    std::string scoreType;            // what a variable text tells
    bool facesMotion;
    Range rotation, scale;  // at the start
    double alpha;

    // The push that each particle starts with, in pixels/s², and what pulls it down.
    Range force, angle;  // the angle counts anticlockwise from the right
    double gravity;
    std::vector<Xml> controllers;
};

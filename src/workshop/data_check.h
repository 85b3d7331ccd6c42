#pragma once

#include "engine/text_table.h"
#include "player/chapter_data.h"
#include "workshop/animation_data.h"

#include <map>

// Goes over the data files by a table: which elements of which files hold a name,
// and what it must lead to.
class DataCheck final {
public:
    explicit DataCheck(const std::vector<std::string>& paths);

    std::vector<std::string> run();

private:
    struct Rule {
        const char* files;     // a path; * stands for anything
        const char* elements;  // XPath
        void (DataCheck::*check)(const Spot& spot);
    };
    static const Rule RULES[];

    void readSounds();

    // The element's text is the name.
    void text(const Spot& spot);
    void sound(const Spot& spot);
    void animation(const Spot& spot);
    void effect(const Spot& spot);
    void particles(const Spot& spot);
    void objectType(const Spot& spot);
    // The element holds the name.
    void picture(const Spot& spot);
    void archive(const Spot& spot);
    void action(const Spot& spot);
    void levelObject(const Spot& spot);
    void partOfObject(const Spot& spot);
    void characterRule(const Spot& spot);
    // Its width and height are numbers above 0.
    void size(const Spot& spot);
    void animatedSize(const Spot& spot);

    void expectSizes(const Spot& spot, std::initializer_list<const char*> keys);
    Xml definition(int chapter, const std::string& category) const;

    std::vector<DataFile> _files;
    Faults _faults;

    std::map<std::string, TextTable> _texts;  // by language
    std::set<std::string> _sounds;
    Ref<ChapterData> _chapters = make<ChapterData>();  // knows which file is whose
    AnimationData _animations;

    struct Picture {
        std::string path;
        std::string place;  // where it got its name
    };
    std::map<std::string, Picture> _pictures;  // by name
    std::vector<Spot> _borrowers;              // show a picture that another element loads
};

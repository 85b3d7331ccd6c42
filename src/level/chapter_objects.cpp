/*
 * Reads object definitions, band colours, the picture root and gravity out of the chapters' XML.
 * Each call fetches the chapter's data again through chapterFile(), and nothing is cached here.
 * Object lookups pick Entity elements by their CATEGORY. A chapter without data gives an empty
 * Xml, so callers must be ready for empty results.
 */
#include "level/chapter_objects.h"

#include "assets/xml_data_helper.h"
#include "engine/gomble_engine.h"
#include "player/chapter_data.h"

namespace {

Xml chapterFile(int chapter) {
    DataLoader* data =
        GombleEngine::sChapterData ? GombleEngine::sChapterData->getChapterData(chapter) : nullptr;
    return data ? data->xmlDataObject() : Xml();
}

}  // namespace

Xml ChapterObjects::definition(int chapter, const std::string& category) {
    return XMLDataHelper::getDataFromListWithPropertyXML(chapterFile(chapter).children("Entity"), "CATEGORY",
                                                         category);
}

std::vector<Record> ChapterObjects::records(int chapter, const std::string& category) {
    std::vector<Record> records;
    for (const Xml& element : chapterFile(chapter).children("Entity")) {
        if (element.attribute("CATEGORY") != category) continue;
        records.push_back(XMLDataHelper::dumpToObjectXML(element));
        records.back().set("chapter", chapter);
    }
    return records;
}

Record ChapterObjects::record(int chapter, const std::string& category) {
    const Xml found = definition(chapter, category);
    if (!found) return {};
    Record record = XMLDataHelper::dumpToObjectXML(found);
    record.set("chapter", chapter);
    return record;
}

ChapterObjects::Rubber ChapterObjects::rubber(int chapter) {
    const Xml colors = chapterFile(chapter).child("Gomble");
    const auto color = [&](const char* key) {
        // Base 0 lets the text choose its notation: 0xff8000 gives 16744448, plain digits are
        // decimal, a leading 0 means octal. Text without a number gives 0.
        return uint32_t(std::strtoul(colors.text(key).c_str(), nullptr, 0));
    };
    return {color("gombleColor1"), color("gombleColor2"), color("gombleOutline")};
}

std::string ChapterObjects::root(int chapter) {
    return chapterFile(chapter).text("root");
}

// Takes no chapter: the value comes from chapter 0's data.
double ChapterObjects::gravity() {
    return chapterFile(0).number("gravity");
}

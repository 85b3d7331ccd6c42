/*
 * Maps a row and column of a sheet to the name of the frame there. loadFrameNames fills a table
 * from an optional file; a place outside the table, and so every place until the file has been
 * read, gets a name made of sheet, row and column.
 */
#include "animation/anim_spritesheet_info.h"

#include "assets/generic_xml_loader.h"
#include "platform/log.h"

AnimSpritesheetInfo::AnimSpritesheetInfo(const Xml& element)
    : m_name(element.attribute("NAME")),
      m_imagePath(element.text("imagesPath")),
      m_frameWidth(element.integer("frameWidth")),
      m_frameHeight(element.integer("frameHeight")),
      m_xmlPath(element.text("xmlPath")) {}

std::string AnimSpritesheetInfo::frameName(int row, int column) const {
    // Rows may differ in length, so the column is checked against its own row.
    if (row > 0 && row <= int(m_frameNameList.size())) {
        const auto& names = m_frameNameList[row - 1];
        if (column > 0 && column <= int(names.size())) return names[column - 1];
    }
    return m_name + "_" + std::to_string(row) + "_" + std::to_string(column);
}

void AnimSpritesheetInfo::loadFrameNames() {
    if (m_xmlPath.empty()) return;
    // The callback holds a reference, so the sheet is still there when the file arrives.
    const GenericXMLLoader::Callback read = [self = Ref(this)](GenericXMLLoader& file) {
        self->readFrameNames(file.xmlData());
    };
    make<GenericXMLLoader>(m_xmlPath, std::vector{read})->startLoading();
}

void AnimSpritesheetInfo::readFrameNames(const Xml& root) {
    for (const Xml& image : root.children("image")) {
        addFrameName(image.integer("row"), image.integer("column"), image.text("imagePath"));
    }
}

void AnimSpritesheetInfo::addFrameName(int row, int column, const std::string& name) {
    // Row 0 would index before the start of the table. The image is skipped and the rest are still
    // read.
    if (row < 1 || column < 1) {
        Log::error(m_xmlPath, "rows and columns count from 1: " + name);
        return;
    }
    // The table grows as needed and doesn't shrink, so images may come in any order.
    if (int(m_frameNameList.size()) < row) m_frameNameList.resize(row);
    auto& names = m_frameNameList[row - 1];
    if (int(names.size()) < column) names.resize(column);
    names[column - 1] = name;
}

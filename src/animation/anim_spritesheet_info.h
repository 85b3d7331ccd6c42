#pragma once

#include "platform/object.h"
#include "platform/xml.h"

#include <string>
#include <vector>

// A picture that holds the frames of many animations in cells of one size.
class AnimSpritesheetInfo final : public Object {
public:
    explicit AnimSpritesheetInfo(const Xml& element);

    std::string path() const { return m_imagePath + "/" + m_name + ".png"; }

    // Rows and columns count from 1. A cell without a name of its own is called
    // after its place: "dad_2_3".
    std::string frameName(int row, int column) const;
    void loadFrameNames();

    const std::string m_name;
    const std::string m_imagePath;  // the folder
    const int m_frameWidth;
    const int m_frameHeight;
    const std::string m_xmlPath;  // of the names of its frames; mostly none

private:
    void readFrameNames(const Xml& root);
    void addFrameName(int row, int column, const std::string& name);

    std::vector<std::vector<std::string>> m_frameNameList;
};

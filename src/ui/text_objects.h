#pragma once

#include "platform/text_field.h"
#include "platform/xml.h"

class UIObjectSubType_Text;

// The texts of all screens, built from the nodes of the UI files.
//
//     <text>
//         <name>title</name> <textID>PopupPreFacebookTitle</textID>
//         <font>Gomble</font> <fontsize>36</fontsize> <fontcolor>0xFFFBF1</fontcolor> <align>center</align>
//         <x>262</x> <y>180</y> <width>500</width> <height>48</height>
//     </text>

TextFormat createTextFormat(const Xml& node);

// A textID that is a number, or nothing, names no text.
bool namesText(const std::string& textID);

// The text of a textID follows the language, that of a textstring or of a textID
// that is a number stays. An anchored object follows its anchor.
Ref<UIObjectSubType_Text> createTextObject(const Xml& node);

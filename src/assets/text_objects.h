#pragma once

#include "platform/text_field.h"
#include "platform/xml.h"

class UIObjectSubType_Text;

// The smallest size that a text shrinks to, and the one it has unless told.
constexpr int DEFAULT_FONT_SIZE = 12;

// The texts of all screens, built from the nodes of the UI files.
//
//     <text><name>title</name><font>Gomble</font><fontsize>36</fontsize>
//           <fontcolor>0xFFFBF1</fontcolor><align>center</align>
//           <width>500</width><height>48</height><textID>PopupPreFacebookTitle</textID></text>
TextFormat createTextFormat(const Xml& node);

// A localized text follows the language, an anchored one its anchor.
Ref<UIObjectSubType_Text> createTextObject(const Xml& node);

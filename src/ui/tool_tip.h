#pragma once

#include "assets/asset_file.h"
#include "platform/xml.h"
#include "ui/ui_object_sub_type_text.h"

// A text in a bubble with a tail, which a button shows while the pointer rests on
// it. The bubble is put together from its ends and a tile between them, so that it
// fits its text.
class ToolTip final : public Sprite {
public:
    explicit ToolTip(const Xml& node);

    // The pictures of an element's tooltip. They are shared with the level editor and lie in its folder.
    static void addFiles(std::vector<AssetFile>& files, const Xml& element);

    void show() { setVisible(true); }
    void hide() { setVisible(false); }

private:
    void layOut(const Xml& node);

    Ref<UIObjectSubType_Text> _text;
    Ref<Bitmap> _left, _right, _bottom, _fill;
};

#pragma once

#include "platform/bitmap.h"
#include "platform/text_field.h"
#include "ui/ui_object_sub_type_common.h"

// A UI object with one text. A text on a single line shrinks until it fits its
// field, down to AssetManager::DEFAULT_FONT_SIZE. Unless the player can touch it, it is drawn
// once into a picture, which stands in the field's place until the text changes.
class UIObjectSubType_Text : public UIObjectSubType_Common {
public:
    explicit UIObjectSubType_Text(bool ownField = false, bool renderToBitmap = true);

    // The field becomes this object's own, under the given name.
    void addTextField(const std::string& name, Ref<TextField> field);
    TextField* textField() const { return _objectText.get(); }

    // Without a field these do nothing and tell of an empty text.
    void changeText(const std::string& text);
    // For names of any length: only a part of it where there would be room for tiny letters alone.
    void changeName(std::string name);
    void appendText(const std::string& text);
    std::string getText() const;
    int length() const;                           // characters
    std::string slice(int start, int end) const;  // below 0 counts from the end

    // Of what is shown: a text that had to shrink has a smaller one than it was
    // given.
    TextFormat getTextFormat() const;

    bool renderToBitmap() const { return _renderToBitmap; }
    void setRenderToBitmap(bool render);  // on takes effect at the next change
    Bitmap* getBitmap() const { return _bitmapDest.get(); }

    // Hears Event::CHANGE when the player edits the text.
    void addOnEditEventListener(EventListener listener);

    void setMouseEnabled(bool enabled) override;
    void setRotation(double degrees) override;
    void cleanUp() override;

private:
    void textChanged();
    void scaleNameSize();
    void drawIntoBitmap();

    Ref<TextField> _objectText;
    Ref<Bitmap> _bitmapDest;
    TextFormat _defaultFormat;
    bool _renderToBitmap;
};

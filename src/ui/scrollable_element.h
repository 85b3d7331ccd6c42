#pragma once

#include "assets/asset_file.h"
#include "ui/pager.h"

// A list that is turned by pages. A subclass says what is in it:
//
//     void LanguageList::createFromTemplate() {
//         for (const std::string& language : languages) addElement(createButton(language));
//     }
class ScrollableElement : public Pager {
public:
    explicit ScrollableElement(const Xml& node, bool horizontalScroll = false, bool verticalScroll = false);

    // The pictures that the list's node names at any depth.
    static std::vector<AssetFile> getAssetBundle(const Xml& node);

    // The pictures, texts and arrows around the elements.
    virtual void init();
    // The elements, anew; on the first page unless the current one is kept.
    void updateList(bool keepPage = false);
    int numElements() const { return _numOfComponentsTotal; }

protected:
    virtual void createFromTemplate() {}
    // Puts the next element into its row, column and page. All have the same size:
    // that of the last one, or of the part of it that is to be measured.
    void addElement(const Ref<DisplayObject>& element, DisplayObject* measure = nullptr);

    DisplayObject* movingPanel() const override { return _viewPanel.get(); }
    double pageStep() const override;

    Ref<UIObjectSubType_Image> _viewPanel;  // holds the elements; new with each update
    int _componentSpacingX = 0, _componentSpacingY = 0;
    int _numOfComponentsShownHorizontal = 0, _numOfComponentsShownVertical = 0;  // on a page
    int _numOfComponentsTotal = 0;

private:
    bool hasElementSize() const;  // given by the node
    double elementWidth() const;
    double elementHeight() const;
    void computePageSize();
    void addView();

    Ref<UIObjectSubType_Image> _scrollableList;  // the window
    Ref<DisplayObject> _elementInfo;             // the last element, for its size
};

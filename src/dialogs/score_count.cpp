#include "dialogs/score_count.h"

#include "platform/easing.h"
#include "platform/numbers.h"
#include "popups/popup.h"
#include "ui/ui_object_library.h"

#include <algorithm>

namespace {

// Milliseconds.
constexpr double PEPPER_TIME = 120;
constexpr double BONUS_TIME = 260, NOTHING_TIME = 60;
constexpr double PAUSE = 60;

constexpr double LARGE = 1.5;

int numberIn(const UIObjectSubType_Text* text) {
    return text ? Numbers::toInteger(text->getText()) : 0;
}

void writeNumber(UIObjectSubType_Text* text, int number) {
    if (text && numberIn(text) != number) text->changeText(std::to_string(number));
}

void setShown(UIObjectSubType_Common* object, bool isShown) {
    if (object && object->visible() != isShown) object->setVisible(isShown);
}

Matrix scaledAbout(Point middle, double scale) {
    return {scale, 0, 0, scale, middle.x * (1 - scale), middle.y * (1 - scale)};
}

}  // namespace

ScoreCount::ScoreCount(Popup& popup, const Landings& landings)
    : _totalText(popup.findTextObject("txt_win_level_total_amount")),
      _bestText(popup.findTextObject("txt_win_best_score_amount")),
      _sum(numberIn(_totalText)),
      _best(numberIn(_bestText)) {
    _rows.push_back({nullptr, popup.findTextObject("txt_win_level_pepper_amount"), 0});
    _counted = landings.first;
    for (int i = 0; i < landings.count; ++i) {
        const int points = numberIn(_rows.front().amount) / landings.count;
        count(points, landings.first + i * landings.next, PEPPER_TIME);
    }
    for (int number = 1;; ++number) {
        const std::string end = std::to_string(number);
        UIObjectSubType_Text* title = popup.findTextObject("txt_win_level_bonus_title_" + end);
        UIObjectSubType_Text* amount = popup.findTextObject("txt_win_level_bonus_amount_" + end);
        if (!title || !amount || !amount->visible()) break;
        _rows.push_back({title, amount, _counted + PAUSE});
        const int points = numberIn(amount);
        count(points, _counted + PAUSE, points > 0 ? BONUS_TIME : NOTHING_TIME);
    }
    settle(_totalText, 1, false);
    settle(popup.findImageObject(UIObjectLibrary::IMG_WIN_HIGHSCORE_STAMP), 0.5, true);
    settle(popup.findTextObject("txt_win_high_score"), 0.5, true);
}

void ScoreCount::count(int points, double begin, double length) {
    _counted = begin + length;
    _steps.push_back({_rows.size() - 1, points, begin, _counted});
}

void ScoreCount::settle(UIObjectSubType_Common* object, double middle, bool isHiddenBefore) {
    if (!object || !object->visible()) return;
    const Rect area = object->contentBounds();
    const Point point{area.x + area.width * middle, area.y + area.height / 2};
    _settlings.push_back({object, object->matrix(), point, isHiddenBefore});
}

void ScoreCount::show(double time) {
    _isCounted = time >= _counted;
    writePoints(time);
    const double way = std::clamp((time - _counted) / SETTLING_TIME, 0.0, 1.0);
    const double scale = _isCounted ? LARGE + (1 - LARGE) * Easings::quadOut(way) : 1;
    for (const Settling& settling : _settlings) {
        if (settling.isHiddenBefore) setShown(settling.object, _isCounted);
        settling.object->setMatrix(scaledAbout(settling.middle, scale).then(settling.rest));
    }
}

void ScoreCount::writePoints(double time) {
    std::vector<int> points(_rows.size());
    _total = _peppers = 0;
    for (const Step& step : _steps) {
        if (step.row == 0 && time >= step.begin) ++_peppers;
        const double part = std::clamp((time - step.begin) / (step.end - step.begin), 0.0, 1.0);
        points[step.row] += int(step.points * part);
        _total += int(step.points * part);
    }
    if (_isCounted) _total = _sum;  // not every bonus has a row

    for (size_t i = 0; i < _rows.size(); ++i) {
        const Row& row = _rows[i];
        const bool hasBegun = time >= row.begin;
        setShown(row.title, hasBegun);
        setShown(row.amount, hasBegun);
        writeNumber(row.amount, points[i]);
        if (hasBegun) _bonus = int(i);
    }
    writeNumber(_totalText, _total);
    writeNumber(_bestText, std::max(_best, _total));
}

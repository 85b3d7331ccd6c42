#pragma once

#include <string_view>

// How a tween travels: from 0 to 1 while its time goes from 0 to 1.
using Easing = double (*)(double time);

namespace Easings {

double linear(double time);
double quadIn(double time), quadOut(double time), quadInOut(double time);
double cubicIn(double time), cubicOut(double time), cubicInOut(double time);
double strongIn(double time), strongOut(double time), strongInOut(double time);
double backIn(double time), backOut(double time), backInOut(double time);
double elasticOut(double time);
double bounceOut(double time);

// "Cubic.easeInOut": a family and a variant. Null when there is none of that name.
Easing byName(std::string_view name);

}  // namespace Easings

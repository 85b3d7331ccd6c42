// Box2D looks at the clock ten times a step to measure itself, which takes longer than some flights' collisions. Nobody
// here reads that, so the program has its own timer in place of the library's.
#include <box2d/b2_timer.h>

b2Timer::b2Timer() : m_start_sec(0), m_start_usec(0) {}
void b2Timer::Reset() {}
float b2Timer::GetMilliseconds() const {
    return 0;
}

/*
 * Reports no gesture: current() returns null on each call.
 */
#include "input/launch_gesture.h"

const LaunchGesture* LaunchGesture::current() {
    return nullptr;
}

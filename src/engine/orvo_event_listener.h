#pragma once

#include "platform/event.h"

// How the game adds its listeners: weak, unless the caller says otherwise, so
// that listening keeps nobody alive.
namespace OrvoEventListener {

inline void addEventListener(EventDispatcher* dispatcher, const std::string& type, EventListener listener,
                             bool capture = false, int priority = 0, bool weak = true) {
    dispatcher->addEventListener(type, listener, capture, priority, weak);
}

inline void removeEventListener(EventDispatcher* dispatcher, const std::string& type, EventListener listener,
                                bool capture = false) {
    dispatcher->removeEventListener(type, listener, capture);
}

// Adds it or removes it.
inline void listen(bool isOn, EventDispatcher* dispatcher, const std::string& type, EventListener listener,
                   int priority = 0) {
    isOn ? addEventListener(dispatcher, type, listener, false, priority)
         : removeEventListener(dispatcher, type, listener);
}

}  // namespace OrvoEventListener

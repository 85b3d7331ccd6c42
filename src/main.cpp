#include "platform/app.h"

int main() {
    App app({.window = true});
    app.run();
}

/*
 * Lets guests listen at one EventDispatcher and write their names into a common diary, so that a
 * single string shows who heard an event and in which order. The tests cover priorities, adding
 * twice, leaving or stopping during a dispatch, and how long a listener keeps its owner alive.
 */
#include "platform/event.h"

#include <gtest/gtest.h>

namespace {

// Writes its name into a shared diary each time it hears something.
class Guest : public Object {
public:
    Guest(std::string name, std::string& diary) : _name(std::move(name)), _diary(diary) {}

    void hear(Event&) { _diary += _name; }
    // Takes itself off the list while the dispatcher is still going through it.
    void hearOnce(Event& event) {
        _diary += _name;
        event.currentTarget->removeEventListener(event.type, on<&Guest::hearOnce>(this));
    }
    void hearLast(Event& event) {
        _diary += _name;
        event.stop();
    }

private:
    std::string _name;
    std::string& _diary;
};

struct EventTest : testing::Test {
    // Declared before the guests, which hold references to it and so must be destroyed first.
    std::string diary;
    Ref<EventDispatcher> door = make<EventDispatcher>();
    Ref<Guest> a = make<Guest>("a", diary), b = make<Guest>("b", diary), c = make<Guest>("c", diary);
};

TEST_F(EventTest, ListenersHearByPriorityThenInTheOrderOfAdding) {
    door->addEventListener("open", on<&Guest::hear>(a.get()));
    door->addEventListener("open", on<&Guest::hear>(b.get()));
    door->addEventListener("open", on<&Guest::hear>(c.get()), false, 2);
    // Had the 5 counted, b would come first and the diary would read "bca".
    door->addEventListener("open", on<&Guest::hear>(b.get()), false, 5);  // already there: stays as it was
    door->dispatchEvent("open");
    EXPECT_EQ(diary, "cab");
    door->removeEventListener("open", on<&Guest::hear>(b.get()));
    door->dispatchEvent("open");
    EXPECT_EQ(diary, "cabca");
}

// If each removal shifted the list under the running dispatch, a's leaving would move b into the
// place already passed: "ac" at first, b only the second time.
TEST_F(EventTest, LeavingWhileTheDoorOpensSkipsNobody) {
    for (Guest* guest : {a.get(), b.get(), c.get()})
        door->addEventListener("open", on<&Guest::hearOnce>(guest));
    door->dispatchEvent("open");
    door->dispatchEvent("open");
    EXPECT_EQ(diary, "abc");
}

TEST_F(EventTest, OnlyAStrongListenerKeepsItsOwnerAlive) {
    // The last argument, true, makes the listener weak: a is gone after the reset, while the
    // default holds b.
    door->addEventListener("open", on<&Guest::hear>(a.get()), false, 0, true);
    door->addEventListener("open", on<&Guest::hear>(b.get()));
    a.reset(), b.reset();
    door->dispatchEvent("open");
    EXPECT_EQ(diary, "b");
}

TEST_F(EventTest, StoppingAtOnceSilencesTheRest) {
    door->addEventListener("open", on<&Guest::hearLast>(a.get()));
    door->addEventListener("open", on<&Guest::hear>(b.get()));
    door->dispatchEvent("open");
    EXPECT_EQ(diary, "a");
}

// An owner may listen, and hand out handles to itself, before it is whole.
struct Eager : Object {
    explicit Eager(EventDispatcher* door) {
        door->addEventListener("open", on<&Eager::hear>(this), false, 0, true);
    }
    void hear(Event&) { ++heard; }
    int heard = 0;
};

TEST_F(EventTest, ListeningInAConstructorWorks) {
    auto eager = make<Eager>(door.get());
    door->dispatchEvent("open");
    EXPECT_EQ(eager->heard, 1);
    Weak<Eager> handle = eager;
    eager.reset();
    EXPECT_FALSE(handle);
}

}  // namespace

/*
 * Checks how Desktop saves and loads texts through a file dialog, through a plain folder, and
 * which addresses it refuses to open. The fixture puts a temporary folder first in PATH, and
 * answer writes a shell script there that is run in place of the real dialog. Results arrive while
 * the loop turns, hence turnUntil.
 */
#include "platform/desktop.h"

#include "temporary_folder.h"
#include "turn_until.h"

#include <fstream>
#include <gtest/gtest.h>

namespace {

// A desktop whose dialog answers by itself.
struct DesktopTest : testing::Test {
    DesktopTest() { setenv("PATH", (folder.path + ":" + path).c_str(), 1); }
    // Runs before the members are destroyed, so PATH no longer names the folder by the time that
    // is removed.
    ~DesktopTest() override {
        Loop::clear();
        setenv("PATH", path.c_str(), 1);
    }

    // A second call replaces the first script. The stream is a temporary, closed at the end of its
    // statement, so the script is complete before it becomes executable.
    void answer(const std::string& script) {
        const std::string program = folder.path + "/zenity";
        std::ofstream(program) << "#!/bin/sh\n" << script << "\n";
        std::filesystem::permissions(program, std::filesystem::perms::owner_all);
    }

    const TemporaryFolder folder;
    const std::string path = std::getenv("PATH");
};

TEST_F(DesktopTest, ATextIsKeptWhereThePlayerChoosesAndFoundThereAgain) {
    const std::string chosen = folder.path + "/my level; rm.xml";
    // The empty loop leaves the last argument in $last, which goes to a file for checking; the
    // second echo plays the player's choice. The quotes keep the blank and the semicolon of the
    // name together.
    answer("for last; do :; done; echo \"$last\" > '" + folder.path + "/asked'; echo '" + chosen + "'");
    Desktop::saveText("noMap.xml", "<level/>\n");
    turnUntil([&] { return std::filesystem::exists(chosen); });
    std::ifstream asked(folder.path + "/asked");
    EXPECT_EQ(std::string(std::istreambuf_iterator<char>(asked), {}), "--filename=noMap.xml\n");

    int answers = 0;
    std::optional<std::string> text;
    const auto done = [&](const std::optional<std::string>& found) { ++answers, text = found; };
    Desktop::chooseText(done);
    EXPECT_EQ(answers, 0);
    turnUntil([&] { return answers > 0; });
    EXPECT_EQ(text, "<level/>\n");

    answer("exit 1");  // closed without a choice
    Desktop::chooseText(done);
    turnUntil([&] { return answers > 1; });
    EXPECT_EQ(text, std::nullopt);
    EXPECT_EQ(answers, 2);
}

TEST_F(DesktopTest, WithoutADesktopTextsLieInAFolder) {
    Desktop::setFolder(folder.path + "/files");
    Desktop::saveText("soup.xml", "<level/>");
    std::optional<std::string> text;
    Desktop::chooseText([&](const std::optional<std::string>& found) { text = found; });
    turnUntil([&] { return text.has_value(); });
    EXPECT_EQ(text, "<level/>");
    Desktop::setFolder("");
}

TEST_F(DesktopTest, OnlyWebPagesAreOpened) {
    for (const char* address : {"", "file:///etc/passwd", "--help", "javascript:alert(1)"}) {
        EXPECT_FALSE(Desktop::openPage(address)) << address;
    }
}

}  // namespace

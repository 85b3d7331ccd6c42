"""Levels with open numbers: how the prover gets variants of them, and that the game never does."""

import pathlib
import subprocess
import sys
import tempfile
import unittest

ROOT = pathlib.Path(__file__).resolve().parents[2]
sys.path.insert(0, str(ROOT / "tools" / "prove"))

import drafts  # also leads to the levels
import road
from _level import Level
from _room import faults

DRAFT = '''from _level import between, either


def hop(level):
    for x in (600, 800):
        level.add("platform_static", x, between(300,
                                                360))
    level.trampoline((between(300, 340), 690), (520, 690), either("tomato", "lime_wedge"))


LEVELS = (
    (hop, (168, between(480, 600, step=40)), (860, 450)),
)
'''


class OpenNumbers(unittest.TestCase):
    def setUp(self):
        folder = tempfile.TemporaryDirectory()
        self.addCleanup(folder.cleanup)
        self.folder = pathlib.Path(folder.name)

    def write(self, text):
        file = self.folder / "_drafts.py"
        file.write_text(text)
        return file

    def test_the_numbers_that_are_printed_make_the_variant_again(self):
        file = self.write(DRAFT)
        answers = self.folder / "answers"
        answers.write_text("3.1\n" * 100)
        with open(answers) as worth:
            script = subprocess.Popen([sys.executable, ROOT / "tools/prove/drafts.py", f"{file}:hop", "--vary", "7"],
                                      stdin=worth, stdout=subprocess.PIPE)
        texts = b""
        while texts.count(b"\0") < 30:
            texts += script.stdout.read1()
        script.stdout.close()
        script.wait()
        parts = texts.decode().split("\0")
        documents = set()
        for written, wrong, document in zip(parts[:30:3], parts[1:30:3], parts[2:30:3]):
            self.assertNotIn("between", written)
            closed = drafts.Drafts(str(self.write(written)))
            self.assertEqual((wrong, closed.build(closed.rows()[0])[1]), ("", document))
            documents.add(document)
        self.assertGreater(len(documents), 5)

    def test_the_story_is_not_packaged_with_them(self):
        with self.assertRaisesRegex(ValueError, r"between\(480, 600\) is still open"):
            drafts.Drafts(str(self.write(DRAFT))).rows()

    def test_what_has_no_room_is_told(self):
        cases = {"overlap": (500, 420), "off the stage": (1100, 400), "under the clock": (500, 60), "": (500, 600)}
        for fault, place in cases.items():
            with self.subTest(fault or "room enough"):
                level = Level()
                level.add("tomato", 500, 400)
                level.add("cactus_mad", *place)
                self.assertIn(fault, next(faults(level), ""))
                self.assertEqual(bool(fault), any(faults(level)))

    def test_a_pot_is_tapped_where_no_button_lies(self):
        level = Level()
        level.pot(660, 216)
        self.assertEqual(list(faults(level)), ["stretcher is under the clock at (660, 67)"])

    def test_there_is_room_in_every_level_of_the_story(self):
        for table in road.TABLES:
            for part in (*road.ACTS, road.BONUS):
                for row in road.rows(table, part):
                    level = Level(table, *row[1:3])
                    row[0](level)
                    self.assertEqual(list(faults(level)), [], row[0].__name__)


if __name__ == "__main__":
    unittest.main()

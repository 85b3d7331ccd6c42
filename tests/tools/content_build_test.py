"""The tools that turn content into the packaged game, run on a small content of their own."""

import pathlib
import shutil
import subprocess
import sys
import tempfile
import unittest

ROOT = pathlib.Path(__file__).resolve().parents[2]
DOT = '<svg xmlns="http://www.w3.org/2000/svg" width="4" height="3"><path fill="@tex_mex.main" d="M0 0h4v3z"/></svg>'


class ContentBuild(unittest.TestCase):
    def setUp(self):
        folder = tempfile.TemporaryDirectory()
        self.addCleanup(folder.cleanup)
        self.root = pathlib.Path(folder.name)
        shutil.copytree(ROOT / "tools", self.root / "tools")
        self.out = self.root / "out"

    def write(self, path, text):
        target = self.root / "content" / path
        target.parent.mkdir(parents=True, exist_ok=True)
        target.write_text(text)
        return target

    def build(self, tool):
        return subprocess.run([sys.executable, self.root / "tools" / tool / "build.py", "--out", self.out],
                              capture_output=True, text=True)

    def made(self):
        return {str(p.relative_to(self.out)) for p in self.out.rglob("*") if p.suffix in (".png", ".xml")}

    def test_pictures_come_at_twice_the_design_size_and_go_with_their_source(self):
        dot = self.write("art/hud/dot.svg", DOT)
        self.write("art/more.py", 'from shapes import *\ndef pictures():\n'
                                  '    yield sheet("assets/more.png", 10, 10, [flat(oval(5, 5, 4), "#ff0000")] * 3, 2)\n')
        self.assertEqual(self.build("pictures").returncode, 0)
        self.assertEqual(self.made(), {"assets/hud/dot.png", "assets/more.png"})
        size = (self.out / "assets/more.png").read_bytes()[16:24]  # two columns, two rows
        self.assertEqual((int.from_bytes(size[:4], "big"), int.from_bytes(size[4:], "big")), (40, 40))

        before = (self.out / "assets/more.png").stat().st_mtime_ns
        dot.unlink()
        self.assertEqual(self.build("pictures").returncode, 0)
        self.assertEqual(self.made(), {"assets/more.png"})
        self.assertEqual((self.out / "assets/more.png").stat().st_mtime_ns, before, "drawn again without need")

    def test_a_broken_picture_is_named_and_the_others_are_drawn(self):
        self.write("art/good.svg", DOT)
        cases = {"not closed": DOT[:-6], "unknown colour": DOT.replace("@tex_mex.main", "@tex_mex.mian"),
                 "no size": DOT.replace('width="4"', 'width="100%"')}
        for name, text in cases.items():
            with self.subTest(name):
                self.write("art/bad.svg", text)
                for _ in range(2):  # a second run must not take the fault for done
                    result = self.build("pictures")
                    self.assertEqual(result.returncode, 1)
                    self.assertIn("art/bad.svg", result.stderr)
                self.assertIn("assets/good.png", self.made())

    def test_data_is_copied_generated_and_checked(self):
        self.write("data/map.xml", "<map/>")
        self.write("data/made.py", 'def files():\n    yield "data/levels/1.xml", "<level/>"\n')
        self.assertEqual(self.build("data").returncode, 0)
        self.assertEqual(self.made(), {"data/map.xml", "data/levels/1.xml"})

        self.write("data/map.xml", "<map>")
        result = self.build("data")
        self.assertEqual(result.returncode, 1)
        self.assertIn("data/map.xml", result.stderr)

    def test_a_fault_is_told_once_and_where_it_stands(self):
        self.write("kinds/kinds.py", "from _deep import HEIGHT\n")
        for name in ("one", "two"):
            self.write(f"data/{name}.py", "import kinds\ndef files():\n    return []\n")
            self.write(f"art/{name}.py", "import kinds\ndef pictures():\n    return []\n")
        cases = {"a typing error": "HEIGHT = 4\nWIDTH = (3\n", "a wrong name": "\nHEIGHT = WIDHT\n",
                 "found by a tool": "import palettes\nHEIGHT = palettes.named('mian')\n"}
        for name, text in cases.items():
            self.write("kinds/_deep.py", text)
            for tool in ("pictures", "data"):
                with self.subTest(name, tool=tool):
                    result = self.build(tool)
                    self.assertEqual(result.returncode, 1)
                    self.assertEqual(result.stderr.count("\n"), 1, result.stderr)
                    self.assertIn("kinds/_deep.py:2: ", result.stderr)


if __name__ == "__main__":
    unittest.main()

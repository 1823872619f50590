#!/usr/bin/env python3
"""Each room includes only those before it, and so do the folders of the windows and of the raw decoder. What shares a line never meets.
And each class that ARCHITECTURE.md names for something on the screen stands in the file named there."""
import pathlib, re, sys

root = pathlib.Path(__file__).resolve().parent.parent
windows = """style \n start \n desk \n widgets \n dialogs \n shortcuts \n open \n layers
    thumbnails viewer catalogs metadata folders curves crop redeye metaedit toolbars menus status queues preferences presets slideshow developer
    tools \n organize \n window \n frame""".split("\n")
wrong = []


def check(folder, prefix, lines):
    place = {name: number for number, line in enumerate(lines) for name in line.split()}
    for file in folder.glob("*/**/*.*"):
        own = file.relative_to(folder).parts[0]
        for other in re.findall(rf'#include "{prefix}(\w+)/', file.read_text(errors="replace")):
            if other != own and other in place and place[other] >= place.get(own, -1):
                wrong.append(f"{file.relative_to(root)} includes {prefix}{other}")


for program in ("src", "hdr"):
    rooms = re.search(r"set\(rooms ([^)]*)\)", (root / program / "CMakeLists.txt").read_text()).group(1).split()
    check(root / "src" if program == "src" else root / "hdr/src", "", rooms)
check(root / "src/ui", "ui/", windows)
check(root / "hdr/src/ui", "ui/", "frame view widgets tools page merge finetune adjust".split())
check(root / "rawdecoder", "rawdecoder/", "source frame loaders develop containers cameras".split())
for name, file in re.findall(r"`(\w+)` \| `([^`]+)` \|", (root / "ARCHITECTURE.md").read_text()):
    if not (root / file).is_file() or name not in (root / file).read_text():
        wrong.append(f"ARCHITECTURE.md looks for {name} in {file}")
sys.exit("\n".join(wrong) or 0)

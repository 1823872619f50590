#!/usr/bin/env python3
"""Each room includes only those before it, and so do the folders of the windows. What shares a line never meets.
No folders of a room include each other in a circle; a room's own files count as a folder.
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
for room in [*root.glob("src/*/"), *root.glob("hdr/src/*/"), root / "rawdecoder"]:
    includes = {}
    for file in room.rglob("*.*"):
        own = file.relative_to(room).parts[0] if file.parent != room else room.name
        for path in re.findall(rf'#include "{room.name}/([\w./]+)"', file.read_text(errors="replace")):
            other = path.split("/")[0] if "/" in path else room.name
            if other != own:
                includes.setdefault(own, set()).add(other)
    while lowest := [own for own, others in includes.items() if not others & includes.keys()]:
        for own in lowest:
            del includes[own]
    if includes:
        wrong.append(f"{room.relative_to(root)}: a circle among " + ", ".join(sorted(includes)))
for name, file in re.findall(r"`(\w+)` \| `([^`]+)` \|", (root / "ARCHITECTURE.md").read_text()):
    if not (root / file).is_file() or name not in (root / file).read_text():
        wrong.append(f"ARCHITECTURE.md looks for {name} in {file}")
sys.exit("\n".join(wrong) or 0)

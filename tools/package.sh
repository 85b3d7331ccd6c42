#!/usr/bin/env bash
# Turns content/ into the packaged game: tools/package.sh GAMEFOLDER MAKE_SOUNDS PACK
# Only what changed is made anew.
set -euo pipefail
game=$1
make_sounds=$2
pack=$3
mkdir -p "$game"

python3 tools/pictures/build.py --out "$game"
python3 tools/data/build.py --out "$game"
[ "$game/assets/fonts" -nt content/fonts.txt ] || { tools/fonts.sh "$game" && touch "$game/assets/fonts"; }

mkdir -p "$game/localization"
cp -u content/localization/*.txt "$game/localization"

sounds=$game/assets/sounds
made=$game/.sounds  # written last: an interrupted run leaves the old one
if [ ! -f "$made" ] || [ -n "$(find content/sounds "$make_sounds" -newer "$made" -print -quit)" ]; then
    mkdir -p "$sounds"
    "$make_sounds" --out "$sounds"
    touch "$made"
fi

# Also when a file is gone: its folder is newer then.
packed=$game/Gomble.dat
if [ ! -f "$packed" ] || [ -n "$(find "$game/data" "$game/assets" "$pack" \( -name '*.xml' -o -name '*.png' \
    -o -name '*.jpg' -o -type d -o -name pack \) -newer "$packed" -print -quit)" ]; then
    "$pack" "$game"
fi

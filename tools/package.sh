#!/usr/bin/env bash
# Turns content/ into the packaged game: tools/package.sh GAMEFOLDER MAKE_SOUNDS PACK
# Only what changed is made anew.
set -euo pipefail
game=$1
make_sounds=$2
pack=$3
mkdir -p "$game/localization"
exec 9>"$game/.lock"
flock 9  # play and test may be started together

python3 tools/pictures/build.py --out "$game"
python3 tools/data/build.py --out "$game"
for language in content/localization/*/; do
    name=$(basename "$language")
    texts=$game/localization/$name.txt
    { cat "$language"*.txt; tools/level_names.py "$name"; } >"$texts.new"
    mv "$texts.new" "$texts"  # whole, also for a game that starts just now
done

# The marks are written last: an interrupted run leaves the old ones.
copied=$game/.fonts
if [ ! "$copied" -nt content/fonts.txt ]; then
    tools/fonts.sh "$game"
    touch "$copied"
fi

sounds=$game/assets/sounds
made=$game/.sounds
if [ ! -f "$made" ] || [ -n "$(find content/sounds "$make_sounds" -newer "$made" -print -quit)" ]; then
    mkdir -p "$sounds"
    "$make_sounds" --out "$sounds" >/dev/null
    touch "$made"
fi

# Also when a file is gone: its folder is newer then.
packed=$game/Gomble.dat
if [ ! -f "$packed" ] || [ -n "$(find "$game/data" "$game/assets" "$pack" \( -name '*.xml' -o -name '*.png' \
    -o -name '*.jpg' -o -type d -o -name pack \) -newer "$packed" -print -quit)" ]; then
    "$pack" "$game"
fi

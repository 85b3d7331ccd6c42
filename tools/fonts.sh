#!/bin/sh
# Copies the game's fonts into a packaged game: tools/fonts.sh OUTDIR fills
# OUTDIR/assets/fonts/ with one file per family of content/fonts.txt, named after the family.
set -eu

if [ $# -ne 1 ]; then
    echo "usage: tools/fonts.sh OUTDIR" >&2
    exit 2
fi

list="$(dirname "$0")/../content/fonts.txt"
target="$1/assets/fonts"
mkdir -p "$target"

missing=0
while IFS="$(printf '\t')" read -r family package file; do
    [ -n "$family" ] || continue
    if [ -r "$file" ]; then
        cp "$file" "$target/$family.${file##*.}"
    else
        echo "fonts.sh: $family needs $file; install the package $package" >&2
        missing=1
    fi
done < "$list"
exit $missing

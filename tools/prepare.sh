# What play, test and bench share: install what this machine lacks, then build.

project=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)

install_missing() {
    local wanted missing
    wanted=$(cat "$project/tools/packages.txt" <(cut -f2 "$project/content/fonts.txt") | sort -u)
    missing=$(comm -23 <(echo "$wanted") \
        <(dpkg-query -W -f='${db:Status-Status} ${Package}\n' | sed -n 's/^installed //p' | sort -u))
    [ -z "$missing" ] && return
    echo "Installing:" $missing
    local root=
    [ "$(id -u)" = 0 ] || root=sudo
    export DEBIAN_FRONTEND=noninteractive
    if ! { $root apt-get update -qq && $root apt-get install -qq -y --no-install-recommends $missing; } \
        >/tmp/gomble-install.log 2>&1; then
        tail -n 20 /tmp/gomble-install.log >&2
        echo "The packages above could not be installed." >&2
        exit 1
    fi
}

# build PRESET TARGET...: quiet when all goes well.
build() {
    local preset=$1 log
    shift
    install_missing
    log="$project/build/$preset.log"
    mkdir -p "$project/build"
    cd "$project"
    [ -f "build/$preset/build.ninja" ] || echo "Building the game: a few minutes the first time."
    if ! { { [ -f "build/$preset/build.ninja" ] || cmake --preset "$preset"; } &&
        cmake --build --preset "$preset" --target "$@"; } >"$log" 2>&1; then
        grep -E -A5 'error|FAILED|Error' "$log" | head -n 60 >&2
        echo "The build failed; all of it is in $log" >&2
        exit 1
    fi
    cd "$OLDPWD"
}

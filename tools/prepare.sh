# What play, test and bench share: install what this machine lacks, then build.

project=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
mkdir -p "$project/build"
if [ ! -w "$project/build" ]; then
    echo "$project/build belongs to another user: remove it first." >&2
    exit 1
fi

install_missing() {
    local wanted missing root= log=$project/build/install.log
    wanted=$(cat "$project/tools/packages.txt" <(cut -f2 "$project/content/fonts.txt") | sort -u)
    missing=$(comm -23 <(echo "$wanted") \
        <(dpkg-query -W -f='${db:Status-Status} ${Package}\n' | sed -n 's/^installed //p' | sort -u))
    [ -z "$missing" ] && return
    echo "Installing:" $missing
    [ "$(id -u)" = 0 ] || root=sudo
    # One source out of reach needn't matter; a machine that has just started may still install its own updates.
    if ! { $root apt-get update -qq
        $root env DEBIAN_FRONTEND=noninteractive apt-get install -qq -y --no-install-recommends \
            -o DPkg::Lock::Timeout=300 $missing; } </dev/null >"$log" 2>&1; then
        tail -n 20 "$log" >&2
        echo "The packages above could not be installed; all of it is in $log" >&2
        exit 1
    fi
}

# build PRESET TARGET...: quiet when all goes well.
build() {
    local preset=$1 folder=$project/build/$1 log=$project/build/$1.log
    shift
    install_missing
    # A project that was moved is built anew: the old build knows its old place.
    if ! [[ -f $folder/build.ninja &&
        $(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$folder/CMakeCache.txt") -ef $project ]]; then
        echo "Building the game: a few minutes the first time."
        rm -rf "$folder"
    fi
    if ! { { [ -d "$folder" ] || cmake -S "$project" --preset "$preset"; } &&
        cmake --build "$folder" --target "$@"; } >"$log" 2>&1; then
        # What the failed steps said, without their command lines and the steps that went well.
        sed -E '/^FAILED/{N;d}; /^(\[|-- )/d; 60q' "$log" >&2
        echo "The build failed; all of it is in $log" >&2
        exit 1
    fi
}

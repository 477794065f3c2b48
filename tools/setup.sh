# Shared by ./play and ./test: makes a fresh machine ready and builds what changed.

# English, because the results of tests are read from what they print.
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 DOTNET_CLI_UI_LANGUAGE=en

# The tools that build live only for seconds: counting how their code runs, and guarding it, costs them more than it brings in.
quickly() { DOTNET_TieredPGO=0 DOTNET_EnableWriteXorExecute=0 "$@"; }

say() { printf '%s\n' "$*" >&2; }

need_dotnet() {
    command -v dotnet >/dev/null && return
    say "The .NET 10 SDK is missing: install it from your system's packages and start again."
    exit 1
}

list_libraries() { ldconfig -p 2>/dev/null || /sbin/ldconfig -p 2>/dev/null; }

has() { # command or library
    command -v "$1" >/dev/null || list_libraries | grep -q "^[[:space:]]*$1 "
}

# Installs what is missing on Debian and its relatives for root, all at one go; everybody else hears what to install.
need() { # reads lines: a command or library to look for, and after "=" the packages that bring it
    local one missing=""
    while IFS= read -r one; do has "${one%%=*}" || missing="$missing ${one#*=}"; done
    [ -n "$missing" ] || return 0
    if ! command -v apt-get >/dev/null; then
        say "Please install:$missing"
        exit 1
    elif [ "$(id -u)" != 0 ]; then
        say "Something is missing. This installs it: sudo apt-get install --no-install-recommends$missing"
        exit 1
    fi
    say "Installing$missing ..."
    missing=$({ apt-get update -qq && DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $missing; } 2>&1) && return
    say "$(grep '^E:' <<<"$missing" || tail -1 <<<"$missing")"
    exit 1
}

# Macs still have bash 3.2, so there is no mapfile here.
need_for() { # build, play or test
    local kind
    for kind; do "needs_to_$kind"; done | need
}

# The typefaces are npm packages, fetched once.
needs_to_build() { compgen -G 'out/cache/expo-google-fonts-*-tc-*.tgz' >/dev/null || echo npm=npm; }

# Other systems bring with their desktop what windows, sound and drawing take. On Debian one package has most of it in tow; with the
# other, GNOME's windows get a title bar. A Linux that keeps no list of its libraries hears from the game itself what is missing.
needs_to_play() {
    [ "$(uname)" = Linux ] && list_libraries | grep -q '\.so' || return 0
    printf '%s\n' 'libXcursor.so.1=libsdl2-2.0-0 libdecor-0-plugin-1-cairo' 'libGL.so.1=libgl1 libgl1-mesa-dri libglx-mesa0' 'libEGL.so.1=libegl1 libegl-mesa0'
}

needs_to_test() { needs_to_play; printf '%s\n' Xvfb=xvfb xauth=xauth xdotool=xdotool; }

# True when a source file is newer than the mark of the last build.
changed_since() { # mark, places
    local mark=$1; shift
    [ ! -e "$mark" ] || [ -n "$(find "$@" -newer "$mark" -not -path '*/obj/*' -not -path '*/bin/*' -type f | head -1)" ]
}

build_game() {
    local stamp=out/game/.built-${EDITION:-ja} # the other edition's program won't do
    if changed_since "$stamp" src Directory.Build.props Directory.Packages.props; then
        need_dotnet
        say "Building the game ..."
        if ! rm -f out/game/.built* out/game/Marrowby.*; then # A library that is gone would stay.
            say "Close the game first: this system can't replace what is open."
            return 1
        fi
        quickly dotnet publish src/Desktop -c Release -o out/game -v quiet --nologo -p:Edition="${EDITION:-ja}" || return 1
        touch "$stamp"
    fi
}

# Proves everything authored and turns it into what the client downloads. Only what changed is built anew. Painting takes longest,
# so it goes on beside everything else, and gives way to it. The file with its process number becomes the mark that it is done.
start_painting() {
    if is_painting && changed_since out/.painter content src; then finish_painting || true; fi
    if ! is_painting && changed_since out/.content-built content src Directory.Build.props Directory.Packages.props; then
        need_dotnet
        say "Building the content ..."
        quickly dotnet build src/ContentBuilder -c Release -v quiet --nologo -clp:ErrorsOnly
        mkdir -p out
        rm -f out/.content-built out/content/.painting
        paint &
        echo $! >out/.painter
    fi
}

paint() {
    # Painting throws much away at once: with 128 MB (in hex) of room it is collected far less often.
    DOTNET_GCgen0size=8000000 quickly nice -n 15 dotnet src/ContentBuilder/bin/Release/net10.0/Marrowby.ContentBuilder.dll build content out/content &&
        mv out/.painter out/.content-built
}

is_painting() { [ -e out/.painter ] && kill -0 "$(cat out/.painter 2>/dev/null)" 2>/dev/null; }

finish_painting() {
    while is_painting; do sleep 0.2; done
    [ -e out/.content-built ]
}

build_all() {
    start_painting
    build_game
    finish_painting
}

# The game opens as soon as title and prologue are there. On the way to the town it waits for the rest that ships with it, and its
# server for what is asked for too early.
build_to_play() {
    start_painting
    build_game
    while is_painting && [ ! -e out/content/.painting ]; do sleep 0.2; done
    is_painting || finish_painting
}

# Runs the tests of a project, or only those that the filter lets through. Several processes of the game's tests share them out.
check() { # project, number of the process
    local project=$1 log=out/test/$1-$2.log
    if dotnet test "tests/$project.Tests/bin/Release/net10.0/$project.Tests.dll" --nologo ${FILTER:+--filter "$FILTER"} >"$log" 2>&1; then grep '^Passed!' "$log" >&2 || : # no test was left for it
    else cat "$log"; return 1; fi
}

# The engine is one world with one main thread, so a process runs its tests one by one; the game's need a process for each core.
list_checks() { # processes for the game's tests, projects
    local hands=$1 project; shift
    for project in "$@"; do
        if [ "$project" = Game ]; then seq -f "Game %g" "$hands"; else echo "$project 1"; fi
    done
}

run_checks() { # names of projects or classes, --watch
    local failed=0 cores hands projects="" classes="" name files
    cores=$(nproc 2>/dev/null || getconf _NPROCESSORS_ONLN)
    hands=$cores
    for name in "$@"; do
        if [ "$name" = --watch ]; then export WATCH="${WATCH:-2}"; hands=1
        elif [ -d "tests/$name.Tests" ]; then projects="$projects $name"
        elif files=$(grep -rlE "class $name\b" tests --include='*.cs') && [ -n "$files" ]; then # one name may stand in several projects
            projects="$projects $(sed 's|^tests/||; s|\.Tests/.*||' <<<"$files")"; classes="$classes $name"
        else say "There is neither a test project nor a class of tests called $name."; return 2; fi
    done
    [ -n "$projects" ] || projects=$(cd tests && ls -d *.Tests | sed 's/\.Tests$//')
    projects=$(printf '%s\n' $projects | sort -u)
    [ "$(wc -w <<<"$classes")" != 1 ] || hands=1 # others then have the cores for theirs
    [ -z "$classes" ] || { FILTER=$(printf 'FullyQualifiedName~Marrowby.Tests.%s.\n' $classes | paste -sd'|'); export FILTER; }

    build_all
    quickly dotnet build MarrowbyFolk.slnx -c Release -v quiet --nologo -clp:ErrorsOnly
    rm -rf out/test && mkdir -p out/test/shared
    # Every test writes a save file: into memory, where there is room, and into a folder of this run.
    [ ! -w /dev/shm ] || TMPDIR=/dev/shm
    TMPDIR=$(mktemp -d "${TMPDIR:-/tmp}/marrowby-XXXXXX")
    export TMPDIR
    trap 'rm -rf "$TMPDIR"' EXIT
    # Counting how code runs costs more than it brings in so short a life.
    export DOTNET_TieredPGO=0 MARROWBY_SHARED=$PWD/out/test/shared
    export -f check say
    list_checks "$hands" $projects | xargs -L1 -P "$cores" bash -c 'check "$@"' check || failed=1
    [ $# != 0 ] || (cd out/test/shared && grep -H '' * 2>/dev/null | sed -E 's/^([^:]*):(.*)/\2\t\1/' | sort -rn >../../test-times.txt) || true
    cat out/test/*.log | awk -F'[:,] *' '/^(Passed|Failed)! / { failed += $2; passed += $4 } END { print passed + 0 " passed, " failed + 0 " failed" }'
    return $failed
}

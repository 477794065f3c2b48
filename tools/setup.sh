# Shared by ./play and ./test: makes a fresh machine ready and builds what changed.

export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

say() { printf '%s\n' "$*" >&2; }

need_dotnet() {
    command -v dotnet >/dev/null && return
    say "The .NET 10 SDK is missing: install it from your system's packages and start again."
    exit 1
}

# Installs system packages on Debian and its relatives; elsewhere says what is missing.
need_packages() { # command or library to look for, packages
    local tool=$1; shift
    command -v "$tool" >/dev/null && return
    { ldconfig -p 2>/dev/null || /sbin/ldconfig -p; } | grep -q "^[[:space:]]*$tool " && return
    if command -v apt-get >/dev/null && [ "$(id -u)" = 0 ]; then
        say "Installing $* ..."
        { apt-get update -qq && DEBIAN_FRONTEND=noninteractive apt-get install -y -qq "$@"; } >/dev/null
    else
        say "Please install: $*"
        exit 1
    fi
}

# True when a source file is newer than the mark of the last build.
changed_since() { # mark, places
    local mark=$1; shift
    [ ! -e "$mark" ] || [ -n "$(find "$@" -newer "$mark" -not -path '*/obj/*' -not -path '*/bin/*' -type f -print -quit)" ]
}

build_game() {
    if changed_since out/game/.built src Directory.Build.props Directory.Packages.props; then
        need_dotnet
        say "Building the game ..."
        dotnet publish src/Desktop -c Release -o out/game -v quiet --nologo -p:Edition="${EDITION:-ja}"
        touch out/game/.built
    fi
}

# Proves everything authored and turns it into what the client downloads. Only what changed is built anew.
build_content() {
    if changed_since out/.content-built content src Directory.Build.props Directory.Packages.props; then
        need_dotnet
        say "Building the content ..."
        dotnet build src/ContentBuilder -c Release -v quiet --nologo -clp:ErrorsOnly
        # Painting throws much away at once: with 128 MB (in hex) of room it is collected far less often.
        DOTNET_GCgen0size=8000000 dotnet src/ContentBuilder/bin/Release/net10.0/Marrowby.ContentBuilder.dll build content out/content
        touch out/.content-built
    fi
}

# The tests of a project, or those of its classes that begin with one of the letters.
check() { # project, letters
    local log=out/test/$1${2:+-$2}.log classes=""
    [ -z "${2:-}" ] || classes=$(fold -w1 <<<"$2" | sed 's/^/FullyQualifiedName~Marrowby.Tests./' | paste -sd'|')
    if dotnet test "tests/$1.Tests" --no-build --nologo ${classes:+--filter "$classes"} >"$log" 2>&1; then say "$1 ${2:-}: $(tail -1 "$log")"
    else cat "$log"; return 1; fi
}

# A process runs its tests one by one, because the engine is one world with one main thread. So several share out the longest.
run_checks() {
    need_packages Xvfb xvfb xauth xdotool libgl1 libgl1-mesa-dri libglx-mesa0
    need_packages libEGL.so.1 libegl1 libegl-mesa0 # draws without a display
    local failed=0 name letters pids=()
    [ $# -gt 0 ] || set -- $(cd tests && ls -d *.Tests | sed 's/\.Tests$//')
    dotnet build MarrowbyFolk.slnx -v quiet --nologo
    mkdir -p out/test
    for name in "$@"; do
        if [ "$name" = Game ]; then for letters in ABDE C FGHIJKL MNOPQR SU TVWXYZ; do check Game "$letters" & pids+=($!); done
        else check "$name" & pids+=($!); fi
    done
    for name in "${pids[@]}"; do wait "$name" || failed=1; done
    return $failed
}

# What the two commands stand on, sourced by them: `setup` installs what is missing, `build FOLDER ...` builds.
packages=(
    g++ cmake ninja-build ccache mold pkg-config
    libsdl2-dev libsdl2-image-dev libepoxy-dev libegl1 libgles2 libgl1-mesa-dri
    libfreetype-dev libharfbuzz-dev libbullet-dev librecast-dev nlohmann-json3-dev
    libasio-dev libcurl4-openssl-dev libssl-dev zlib1g-dev libzstd-dev libsqlite3-dev ca-certificates
    libgtest-dev libgmock-dev libbenchmark-dev
    fonts-vollkorn fonts-roboto-unhinted fonts-noto-core fonts-noto-cjk
)

as_root() { # LINE
    echo "$1"
    if [ "$(id -u)" = 0 ]; then
        bash -c "$1"
    elif ! sudo bash -c "$1"; then
        echo "If there is no sudo, or it refuses you, let root run the line above, then start again." >&2
        return 1
    fi
}

setup() {
    local missing=() package here line
    # An installation that was cut off leaves some that are here, but not "installed".
    here=$(dpkg-query -W -f ' ${Package}:${db:Status-Status} ' "${packages[@]}" 2>/dev/null) || true
    for package in "${packages[@]}"; do
        [[ $here == *" $package:installed "* ]] || missing+=("$package")
    done
    [ -e build/icons/icons.json ] || command -v npm >/dev/null || missing+=(npm)
    if [ ${#missing[@]} -gt 0 ]; then
        # An installation may have been cut off, and somebody else's source be out of order.
        line="export DEBIAN_FRONTEND=noninteractive; dpkg --configure -a; apt-get update -q; apt-get install"
        as_root "$line --reinstall -y -q --no-install-recommends -o DPkg::Lock::Timeout=-1 ${missing[*]}"
    fi
    # Somebody else has built here, perhaps root. A link that leads nowhere is only left from a removed folder.
    if [ -n "$(find build ! -type l ! -writable -print -quit 2>/dev/null)" ]; then
        as_root "chown -R $(id -u):$(id -g) $(printf %q "$PWD/build")"
    fi
    # A machine that went off while it built leaves empty files that look finished.
    find build -type f -empty -mmin +1 ! -path '*/content-cache/*' -delete 2>/dev/null || true
}

build() { # FOLDER TARGET SETTINGS...
    local folder=$1 target=$2 log=$1.log
    shift 2
    # A folder that was moved or copied here would go on building the place that it came from.
    local cache=$folder/CMakeCache.txt
    if [ -e "$cache" ] && ! grep -qxF "CMAKE_HOME_DIRECTORY:INTERNAL=$PWD" "$cache"; then
        rm -rf "$folder"
    fi
    # Quiet while all goes well; CMake itself is asked again by ninja when its files change.
    if [ ! -e "$folder/build.ninja" ]; then
        mkdir -p build
        cmake -S . -B "$folder" -G Ninja -DCMAKE_CXX_COMPILER=c++ "$@" >"$log" 2>&1 || { cat "$log"; return 1; }
    fi
    local quiet=--quiet
    [ ! -t 1 ] || quiet=
    flock --no-fork "$log" ninja -C "$folder" $quiet "$target" # waits for another terminal's build
}

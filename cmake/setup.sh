# Sourced by `check` and `play`: `setup` installs missing packages, `build FOLDER ...` builds.
packages=(
    g++ cmake ninja-build ccache mold pkg-config
    libsdl2-dev libsdl2-image-dev libepoxy-dev libegl1 libgles2 libgl1-mesa-dri
    libfreetype-dev libharfbuzz-dev libbullet-dev librecast-dev nlohmann-json3-dev
    libasio-dev libcurl4-openssl-dev libssl-dev zlib1g-dev libzstd-dev libsqlite3-dev ca-certificates
    libgtest-dev libgmock-dev libbenchmark-dev
    fonts-vollkorn fonts-roboto-unhinted fonts-noto-core fonts-noto-cjk
)

as_root() { # COMMAND LINE
    echo "$1"
    if [ "$(id -u)" = 0 ]; then
        bash -c "$1"
    elif ! sudo bash -c "$1"; then
        echo "sudo has failed. Run the line above as root, then start again." >&2
        return 1
    fi
}

setup() {
    local missing=() package installed line
    # Packages of an interrupted installation are listed, but not as "installed".
    installed=$(dpkg-query -W -f ' ${Package}:${db:Status-Status} ' "${packages[@]}" 2>/dev/null) || true
    for package in "${packages[@]}"; do
        [[ $installed == *" $package:installed "* ]] || missing+=("$package")
    done
    if [ ${#missing[@]} -gt 0 ]; then
        # Complete an interrupted installation first. An unreachable third-party repository is no reason to stop.
        line="export DEBIAN_FRONTEND=noninteractive; dpkg --configure -a; apt-get update -q; apt-get install"
        as_root "$line --reinstall -y -q --no-install-recommends -o DPkg::Lock::Timeout=-1 ${missing[*]}"
    fi
    # Files of another user, such as root, can't be overwritten. Skip links: the folder behind them may be gone.
    if [ -n "$(find build ! -type l ! -writable -print -quit 2>/dev/null)" ]; then
        as_root "chown -R $(id -u):$(id -g) $(printf %q "$PWD/build")"
    fi
    # A power cut during a build leaves empty files that look up to date. (A log may be in use as a lock.)
    find build -type f -empty -mmin +1 ! -name '*.log' ! -path '*/content-cache/*' -delete 2>/dev/null || true
}

# As many jobs as cores, if the free memory is sufficient.
parallel_jobs() { # MEGABYTES OF EACH
    awk -v cores="$(nproc)" -v each="$1" '/^MemAvailable/ { fitting = int($2 / 1000 / each) }
        END { print fitting < 1 ? 1 : fitting < cores ? fitting : cores }' /proc/meminfo
}

build() { # FOLDER TARGET SETTINGS...
    local folder=$1 target=$2 log=$1.log cache=$1/CMakeCache.txt quiet=--quiet
    shift 2
    [ ! -t 1 ] || quiet=
    mkdir -p build
    (
        flock --nonblock 9 || { echo "Another build in $folder is running; waiting for it to end." >&2; flock 9; }
        # A moved or copied build folder still refers to its old location.
        if [ -e "$cache" ] && ! grep -qxF "CMAKE_HOME_DIRECTORY:INTERNAL=$PWD" "$cache"; then
            rm -rf "$folder"
        fi
        # Later ninja runs CMake when its files have changed.
        if [ ! -e "$folder/build.ninja" ]; then
            cmake -S . -B "$folder" -G Ninja -DCMAKE_CXX_COMPILER=c++ "$@" >"$log" 2>&1 || { cat "$log"; exit 1; }
        fi
        ninja -C "$folder" -j "$(parallel_jobs 600)" $quiet "$target"
    ) 9>>"$log"
}

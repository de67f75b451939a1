# What the two commands stand on, sourced by them: `ground` installs what is missing, `build FOLDER ...` builds.
packages=(
    g++ cmake ninja-build ccache mold pkg-config
    libsdl2-dev libsdl2-image-dev libepoxy-dev libegl1 libgles2 libgl1-mesa-dri
    libfreetype-dev libharfbuzz-dev libbullet-dev librecast-dev nlohmann-json3-dev
    libasio-dev libcurl4-openssl-dev libssl-dev zlib1g-dev libzstd-dev libsqlite3-dev ca-certificates
    libgtest-dev libgmock-dev libbenchmark-dev
    fonts-vollkorn fonts-roboto-unhinted fonts-noto-core fonts-noto-cjk
)
# dpkg's own notes say what is here, so that a second run asks no package manager.
installed() {
    compgen -G "/var/lib/dpkg/info/$1.list" >/dev/null || compgen -G "/var/lib/dpkg/info/$1:*.list" >/dev/null
}

as_root() { # LINE
    echo "$1"
    if [ "$(id -u)" = 0 ]; then
        sh -c "$1"
    elif command -v sudo >/dev/null; then
        sudo sh -c "$1"
    else
        echo "Only root may do this, and there is no sudo here: let him run the line above, then start again." >&2
        return 1
    fi
}

ground() {
    local missing=() package install="DEBIAN_FRONTEND=noninteractive apt-get install -y -q --no-install-recommends"
    for package in "${packages[@]}"; do
        installed "$package" || missing+=("$package")
    done
    [ -e build/icons/icons.json ] || command -v npm >/dev/null || missing+=(npm)
    if [ ${#missing[@]} -gt 0 ]; then
        as_root "apt-get update -q && $install ${missing[*]}"
    fi
    if [ -n "$(find build ! -writable -print -quit 2>/dev/null)" ]; then # somebody else has built here, perhaps root
        as_root "chown -R $(id -u):$(id -g) $(printf %q "$PWD/build")"
    fi
}

build() { # FOLDER TARGET SETTINGS...
    local folder=$1 target=$2 log=$1.log
    shift 2
    # Quiet while all goes well; CMake itself is asked again by ninja when its files change.
    if [ ! -e "$folder/build.ninja" ]; then
        mkdir -p build
        cmake -S . -B "$folder" -G Ninja "$@" >"$log" 2>&1 || { cat "$log"; return 1; }
    fi
    if [ -t 1 ]; then ninja -C "$folder" "$target"; else ninja -C "$folder" --quiet "$target"; fi
}

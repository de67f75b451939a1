# How the scripts beside it live with the game: they source it once $program is known.
folder=$(mktemp -d)
trap 'rm -rf "$folder"' EXIT
faults='^(ERROR|ASSERTION FAILED|EXCEPTION)|runtime error|Sanitizer: '

# The game in a data folder of its own, where its log lies. Fails if the game does, or has logged an error.
game() { # FOLDER, then what the program is told
    local own=$1
    shift
    mkdir -p "$own"
    {
        HOME=$own XDG_DATA_HOME=$own SDL_AUDIODRIVER=dummy timeout ${within:-1200} "$program" "$@" \
            --offscreen --size 360x640 >"$own/log" 2>&1
    } 2>/dev/null || echo "ERROR: the game ended with $?" >>"$own/log"
    ! grep -aqE "$faults" "$own/log"
}

# How its log ends and, below, what was wrong.
explain() { # FOLDER
    sed '/==ERROR: /,$d' "$1/log" | grep -avE "$faults" | tail -n 8
    sed -n '/==ERROR: /,/^SUMMARY: /p' "$1/log" | head -n 25
    grep -aE "$faults" "$1/log" | grep -av "Sanitizer: " | awk '!told[$0]++' | head -n 5
}
export -f game explain
export program folder faults

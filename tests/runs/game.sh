# Functions shared by the scripts beside it, which set $program and source this file.
folder=$(mktemp -d)
trap 'rm -rf "$folder"' EXIT
errors='^(ERROR|ASSERTION FAILED|EXCEPTION)|runtime error|Sanitizer: '

# Runs the game with a data folder of its own, which also gets the log. Fails if the game fails or logs an error.
# SIGTERM doesn't end a game that hangs. SIGQUIT does, and the release build logs where it hung. The longest run takes
# half a minute on one core.
game() { # FOLDER ARGUMENTS...
    local own=$1
    shift
    mkdir -p "$own"
    {
        HOME=$own XDG_DATA_HOME=$own SDL_AUDIODRIVER=dummy timeout ${within:--s QUIT 300} "$program" "$@" \
            --offscreen --size 360x640 >"$own/log" 2>&1
    } 2>/dev/null || echo "ERROR: the game ended with $?" >>"$own/log"
    ! grep -aqE "$errors" "$own/log"
}

# Prints the results of a bot's runs. Without any, logs an error and fails.
results() { # FOLDER
    grep -a '^run ' "$1/log" && return
    echo "ERROR: the run hasn't ended" >>"$1/log"
    return 1
}

# Prints the end of the log, then where the game crashed or hung, then the errors.
explain() { # FOLDER
    local crash='==ERROR: |^These functions led to it'
    sed -E "/$crash/,\$d" "$1/log" | grep -avE "$errors" | tail -n 8
    sed -nE "/$crash/,/^SUMMARY: /p" "$1/log" | head -n 25 | c++filt
    grep -aE "$errors" "$1/log" | grep -av "Sanitizer: " | awk '!told[$0]++' | head -n 5
}
export -f game results explain
export program folder errors

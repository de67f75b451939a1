# Downloads the icon set. Usage: icons.sh FOLDER
set -euo pipefail
package=@iconify-json/game-icons@1.2.4
sum=f5758efb34d91c4f50b941f355f16ee73938625e5996fabc25171288404460a4

new=$1.new
rm -rf "$new"
mkdir -p "$new"
(cd "$new" && npm pack --loglevel=error --prefer-offline --fetch-retries=1 "$package" >/dev/null && mv ./*.tgz icons.tgz) || {
    echo "The icons ($package) could not be downloaded with npm; see its message above." >&2
    exit 1
}
echo "$sum  $new/icons.tgz" | sha256sum --check --quiet
tar -xzf "$new/icons.tgz" -C "$new" --strip-components=1
rm -rf "$1"
mv "$new" "$1"

# Shared by play and test: installs what Debian lacks, and builds. Elsewhere it says what is missing.

PATH=$PATH:/usr/sbin:/sbin     # Debian keeps ldconfig from ordinary users
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1
unset PLATFORM Platform VERSION Version     # set on some computers for other ends, but the build takes them for its own settings
framework=$(sed -n 's:.*<TargetFramework>\(.*\)</.*:\1:p' Directory.Build.props)     # names the folder into which programs are built
command -v dotnet >/dev/null || { echo "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download"; exit 1; }

# need LIBRARY PACKAGE..., need_program NAME PACKAGE... and need_font note what is missing; install_missing gets it all at once.
missing=
need() { [ "$(uname)" != Linux ] || ldconfig -p | grep -q "$1" || missing="$missing ${*:2}"; }
need_program() { [ "$(uname)" != Linux ] || command -v "$1" >/dev/null || missing="$missing ${*:2}"; }
need_font() {
  [ "$(uname)" = Linux ] || return 0
  need_program fc-list fontconfig
  [ -n "$(fc-list :lang=zh-cn file 2>/dev/null | head -n 1)" ] || missing="$missing fonts-noto-cjk"
}

install_missing() {
  [ -n "$missing" ] || return 0
  local sudo="" wanted
  wanted=$(tr ' ' '\n' <<<"$missing" | sort -u | xargs)
  [ "$(id -u)" = 0 ] || sudo=sudo
  if ! command -v apt-get >/dev/null || ! command -v ${sudo:-true} >/dev/null; then
    echo "Please install: $wanted"
    return 0
  fi
  echo "Installing $wanted ..."
  # A new machine knows no packages yet, and an old list names some that are gone.
  packages update -o APT::Update::Error-Mode=any || true
  packages install -y $wanted || echo "Could not install $wanted; going on without.$refusals"
}

# packages ARGUMENT...   calls the package manager when it is free, and keeps what it refuses
refusals=
packages() {
  local said tries
  for ((tries = 0; tries < 300; tries++)); do
    said=$($sudo env LC_ALL=C DEBIAN_FRONTEND=noninteractive apt-get -q "$@" 2>&1) && return 0
    grep -q 'Could not get lock' <<<"$said" || break
    [ "$tries" != 0 ] || echo "Something else is being installed; waiting for it ..."
    sleep 2
  done
  refusals="$refusals"$'\n'$(grep '^E: ' <<<"$said")
  return 1
}

# build PROJECT      speaks only of what is wrong
build() {
  local said
  said=$(dotnet build "$1" -c Release -v q "-clp:ErrorsOnly;NoSummary" -nologo) || { echo "$said"; return 1; }
}

# Shared by play and test: installs what Debian lacks, and builds. Elsewhere it says what is missing.

PATH=$PATH:/usr/sbin:/sbin     # Debian keeps ldconfig from ordinary users
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1
command -v dotnet >/dev/null || { echo "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download"; exit 1; }

# install PACKAGE...
install() {
  if ! command -v apt-get >/dev/null; then echo "Please install: $*"; return; fi
  echo "Installing $* ..."
  local sudo=""; [ "$(id -u)" = 0 ] || sudo=sudo
  { $sudo apt-get install -y -q "$@" || { $sudo apt-get update -q && $sudo apt-get install -y -q "$@"; }; } >/dev/null ||
    echo "Could not install $*; going on without."
}

# need LIBRARY PACKAGE...
need() { [ "$(uname)" != Linux ] || ldconfig -p | grep -q "$1" || install "${@:2}"; }
need_program() { command -v "$1" >/dev/null || install "${@:2}"; }
need_font() {
  [ "$(uname)" = Linux ] || return 0
  need_program fc-list fontconfig
  [ -n "$(fc-list :lang=zh-cn file 2>/dev/null | head -n 1)" ] || install fonts-noto-cjk
}

build() { dotnet build "$1" -c Release -v q "-clp:ErrorsOnly;NoSummary" -nologo; }

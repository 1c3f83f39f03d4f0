#!/bin/sh
# Renders the music and all effects into content/sound. To render only some pieces of music, pass their names.
set -e
cd "$(dirname "$0")"
: "${SOUND_FONT:=$(dpkg -L fluid-soundfont-gm | grep 'R3_GM.sf2$')}"
: "${SOUND_WORK:=$(mktemp -d)}"
export SOUND_FONT SOUND_WORK SOUND_STUDIO="$SOUND_WORK/bin/studio" PYTHONDONTWRITEBYTECODE=1
dotnet build studio -c Release -o "$SOUND_WORK/bin" -p:BaseIntermediateOutputPath="$SOUND_WORK/obj/" --nologo -v quiet
(cd music && python3 render.py "$@")
[ $# -gt 0 ] || "$SOUND_STUDIO" effects ../../content/sound/cues

// Cuts the icon sets, which are one large file each, into pictures that the game finds quickly: an index of
// "name offset length" lines and a file with one picture after another.
import { mkdirSync, readFileSync, writeFileSync } from "node:fs";

const to = "node_modules/.icons";
mkdirSync(to, { recursive: true });
for (const [set, folder] of [["noto", "noto"], ["game", "game-icons"]]) {
  const { icons, aliases, width, height } = JSON.parse(readFileSync(`node_modules/@iconify-json/${folder}/icons.json`, "utf8"));
  const index = [], pictures = [], places = {};
  let offset = 0;
  for (const [name, icon] of Object.entries(icons)) {
    if (icon.hidden || name.includes("skin-tone")) continue;
    const [w, h] = [icon.width ?? width, icon.height ?? height];
    const picture = Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" viewBox="0 0 ${w} ${h}" width="${w}" height="${h}">${icon.body}</svg>\n`);
    index.push(`${name} ${places[name] = `${offset} ${picture.length}`}`);
    pictures.push(picture);
    offset += picture.length;
  }
  for (const [name, { parent }] of Object.entries(aliases)) if (places[parent]) index.push(`${name} ${places[parent]}`);
  writeFileSync(`${to}/${set}.svgs`, Buffer.concat(pictures));
  writeFileSync(`${to}/${set}.index`, index.join("\n") + "\n");
}

// Names that nobody may give themselves or their team. A name is compared as a whole, so that people and places whose
// names contain one of these are left alone.

const english = `
  a.s.s, a55, a55hole, anal, anus, arse, arsehole, arses, ass, ass hat, ass-hole, ass-wipe, assbag, assclown, asses,
  assface, assfuck, asshat, asshead, asshole, assholes, asslick, asslicker, assmonkey, assmunch, asswad, asswipe,
  azzhole, b!tch, b.i.t.c.h, b00bs, b1tch, badass, ballbag, balls, ballsack, bastard, bastards, beaner, beastial,
  bellend, biatch, bimbo, bint, biotch, bitch, bitchass, bitches, bitching, bitchy, blow job, blow-job, blowjob,
  blowjobs, bollock, bollocks, bollox, bondage, boner, boners, boob, boobies, boobs, booby, bootycall, breasts,
  bugger, buggery, bukkake, bull shit, bullcrap, bullsh1t, bullshit, bumhole, butt, butthead, butthole, butthurt,
  buttmunch, buttplug, buttwipe, c.u.n.t, c0ck, c0cksucker, chink, chinks, circlejerk, cl1t, clit, clitoris, clits,
  cock, cock-sucker, cockface, cockhead, cocks, cocksuck, cocksucker, condom, coon, coons, coprophilia, cornhole,
  crackhead, crackwhore, crap, crappy, cretin, cum, cumbucket, cumdumpster, cumming, cumshot, cumslut, cunnilingus,
  cunt, cuntface, cunts, cunty, d.i.c.k, d1ck, d1ckhead, d1ldo, damn, damned, darkie, deepthroat, dick, dick head,
  dickbag, dickface, dickhead, dickheads, dickhole, dicks, dickwad, dickweed, dildo, dildos, dimwit, dipshit, dogging,
  doggystyle, dominatrix, dork, douche, douchebag, douchey, dumb ass, dumbass, dumbfuck, dumbshit, dyke, dykes,
  ejaculate, enema, erection, erotic, f u c k, f-u-c-k, f.u.c.k, fag, fagbag, fagg, faggot, faggots, faggy, fagot,
  fags, fanny, fannyflaps, fart, farted, farting, farts, fat ass, fatass, fatso, fcuk, feck, fecker, felch, fellatio,
  femdom, fetish, fingerbang, fisting, foreskin, fuck, fuck off, fuck you, fucka, fuckass, fuckboy, fucked, fucker,
  fuckers, fuckery, fuckface, fuckhead, fuckin, fucking, fuckoff, fucks, fucktard, fuckup, fuckwit, fuckyou, fuk,
  fuker, fuking, fukker, fukkin, fuq, fux, fvck, gang-bang, gangbang, gaylord, genitals, gimp, git, god damn, goddam,
  goddamn, goddamnit, gook, gooks, gringo, gypo, h0rny, hand job, handjob, hard-on, hardcore, hardon, hell, hentai,
  hoe, homo, honkey, honky, hooker, hookers, horny, humping, idiot, idiots, imbecile, incest, jack-off, jackass,
  jackoff, jap, japs, jerk, jerk off, jerk-off, jerkass, jerkoff, jigaboo, jism, jizz, jizzed, kike, kikes, kkk, knob,
  knob end, knobend, knobhead, kraut, kunt, labia, lesbo, lezzie, lolita, loser, lowlife, masochist, masterbate,
  masturbate, milf, minge, mofo, moron, moronic, morons, mothafucka, mother-fuck, motherfuck, motherfucker, muff,
  muffdiver, munter, n1gga, n1gger, n4zi, naked, nazi, nazis, negro, neonazi, nigg3r, nigga, niggas, nigger, niggers,
  nipple, nipples, nitwit, nob, nobhead, nude, nudes, numbnuts, nutsack, nympho, orgasm, orgasms, orgies, orgy, p0rn,
  paedo, paedophile, paki, pakis, panties, pecker, pedo, pedobear, pedophile, pedophilia, pen1s, penile, penis,
  penises, perv, pervert, perverts, phallus, phuck, phuk, phuq, pillock, pimp, pimps, piss, piss off, piss-off,
  pissed, pisser, pissflaps, pisshead, pissing, pissoff, polack, poof, poofter, poon, poontang, poop, pooper, poopy,
  porn, porno, pornography, porns, pornstar, pr0n, pr1ck, prick, pricks, prostitute, pu55y, pube, pubes, pubic,
  punani, puss1, pussies, pussy, pussys, queef, quim, r3tard, r4pe, racist, raghead, rape, raped, raper, raping,
  rapist, rectum, retard, retarded, retards, rimjob, rimming, s-h-i-t, s.e.x, s.h.i.t, s3x, sadist, scat, schlong,
  screw you, scrotum, scum, scumbag, semen, sex, sexed, sexual, sexx, sexy, sh!t, sh1t, sh1thead, shag, shagger,
  shagging, shemale, shit, shit head, shitass, shitbag, shite, shited, shitface, shitfaced, shithead, shithole,
  shithouse, shits, shitshow, shitstain, shitted, shitter, shitting, shitty, shyte, sissy, skank, skanky, slag,
  slapper, sleazy, slu7, slut, slutbag, sluts, slutty, smegma, smut, sodomize, sodomy, spastic, spaz, sperm, spic,
  spick, spics, splooge, spunk, strap-on, strapon, strip club, stripper, stupid, suck it, suckass, sucker, sucks,
  swastika, swinger, t1ts, t1tties, tampon, tard, testicle, testicles, threesome, tit, titfuck, tits, titties, titty,
  tosser, tossers, towelhead, tramp, tranny, turd, turds, tw4t, twat, twats, twatty, twit, upskirt, vag1na, vagina,
  vaginas, viagra, vibrator, voyeur, vulva, w4nker, wank, wanker, wankers, wanking, wetback, wh0re, whitey, whore,
  whorehouse, whores, whoring, wiener, wog, wogs, wop, wtf, xxx, yid, zoophilia
`;

/**
 * The split by subject only helps whoever edits the lists: the export joins them into one array
 * that keeps no trace of it. As names are compared whole, an entry covers no other form of itself,
 * which is why “booze” and “boozer”, or “junkie” and “junky”, are both here. An entry of two
 * words, such as “crystal meth”, has to stay on one line, since a line break inside it would
 * become part of the word.
 */
const drugsAndAlcohol = `
  alcoholic, bong, booze, boozer, cocaine, cokehead, crack, crystal meth, dope, drug dealer, druggie, drugs, drunk,
  drunkard, ecstasy, ganja, hashish, heroin, junkie, junky, ketamine, lsd, marijuana, mdma, meth, methhead, opium,
  pothead, smackhead, speedball, stoned, stoner, vodka, whiskey, whisky
`;

/**
 * Umlauts and ß are spelled out, as in “bloedmann” and “scheisse”. The test in
 * SharedConstants.test.ts accepts only lower-case letters from a to z, digits, dots, exclamation
 * marks, spaces and hyphens, so an entry with “ö” would fail it. It also limits the length to
 * between 3 and 13 characters: “klugscheisser” has exactly 13, and a longer compound can't be
 * added without changing that test.
 */
const german = `
  abschaum, affenarsch, alkoholiker, analsex, armleuchter, arsch, arschgeige, arschgesicht, arschkriecher, arschloch,
  arschloecher, bastarde, besoffen, bloedmann, busen, depp, dirne, dreckige sau, drecksau, dreckskerl, dummkopf,
  dumpfbacke, fettsack, fettsau, fick, fick dich, ficken, ficker, flittchen, fotze, fotzen, furz, hackfresse,
  heil hitler, hitler, hure, huren, hurensohn, idioten, kackbratze, kacke, kanake, kinderficker, klugscheisser,
  missgeburt, mistkerl, miststueck, moese, mongo, muschi, neger, nutte, nutten, penner, pimmel, pisse, polacke, puff,
  saftsack, sau, scheiss, scheisse, scheisser, schlampe, schlampen, schwachkopf, schwanz, schweinehund, schwuchtel,
  sieg heil, spast, spasti, tittchen, titten, trottel, tunte, verpiss dich, vollidiot, vollpfosten, votze, wichse,
  wichser, wixer, zicke, zigeuner
`;

/**
 * Words of one language stand together, starting with Spanish and French, but nothing in the
 * result tells which language a word is from. An entry therefore counts for members of every
 * language: the French “bite” is also an ordinary English word, and is in the list for English
 * names too. Look for such overlaps before adding a short word. Accents are left out, as in
 * “cabron” and “batard”, to fit the same test, and “cul” has just the 3 characters that it asks
 * for.
 */
const otherLanguages = `
  cabron, capullo, chinga, cojones, concha, culo, follar, gilipollas, hijo de puta, joder, maricon, mierda, pendejo,
  pinche, polla, puta, puto, zorra, batard, bite, bordel, branleur, chatte, connard, connasse, couille, couilles, cul,
  encule, enculer, merde, nique, petasse, pute, putain, salaud, salope, cazzo, coglione, figa, frocio, merda, minchia,
  puttana, stronza, stronzo, troia, vaffanculo, caralho, foda-se, piroca, porra, viado, flikker, hoer, klootzak,
  kutwijf, lul, neuken, chuj, cipa, dupek, jebac, kurwa, pierdole, skurwysyn, suka, blyat, cyka, huj, pizda, fitta,
  hora, knulla, kuk, haista vittu, huora, perkele, saatana, vittu, baszd meg, fasz, geci, kurva, picsa
`;

/**
 * Trimming comes first, because each text begins and ends with a line break that would otherwise
 * stick to its first and last word. The split needs a comma and at least one space or line break
 * after it, so “bong, booze” gives two words and “drug dealer” stays one. A comma without a space
 * joins its neighbours into a single entry, and one at the very end of a text stays attached to
 * the last word. Duplicates are kept.
 */
export const ProfanityList = {
  words: [english, drugsAndAlcohol, german, otherLanguages].flatMap((list) => list.trim().split(/,\s+/)),
};

/*
 * Puts the reasons that iOS shows when it asks for access to location, camera, photos and health
 * into the native project. KEYS says which Info.plist keys belong to a kind of access, TEXTS holds
 * a sentence for each kind and language, and textsOf joins both with the name of the app. The
 * plugin chains two changes: the first writes the English sentences into Info.plist itself, the
 * second hands all languages to Expo, which adds them to the Xcode project. Both only register a
 * callback here, which Expo runs when it generates the iOS project.
 */
import { type ConfigPlugin, IOSConfig, withInfoPlist, withXcodeProject } from 'expo/config-plugins';

/**
 * The three keys for location share one sentence, since textsOf repeats a text under each key of
 * its kind. So the five kinds here become seven entries per language. The names on the left are
 * only used within this code, while those on the right have to be spelled as iOS knows them.
 */
const KEYS = {
  location: [
    'NSLocationAlwaysAndWhenInUseUsageDescription',
    'NSLocationAlwaysUsageDescription',
    'NSLocationWhenInUseUsageDescription',
  ],
  camera: ['NSCameraUsageDescription'],
  photos: ['NSPhotoLibraryUsageDescription'],
  savePhotos: ['NSPhotoLibraryAddUsageDescription'],
  health: ['NSHealthShareUsageDescription'],
};
/**
 * Derived from KEYS, so that a kind added there doesn't compile until each language in TEXTS has a
 * sentence for it. The cast in textsOf relies on this, as Object.entries only gives plain strings
 * for the kinds.
 */
type Texts = Record<keyof typeof KEYS, string>;

/** Each text follows the name of the app. */
const TEXTS: Record<string, Texts> = {
  en: {
    location: 'records the route of your workouts, even when the screen is off.',
    camera: 'uses the camera for your profile picture and for pictures of your workouts.',
    photos: 'shows your photos, so that you can choose one.',
    savePhotos: 'saves pictures of your workouts to your photos.',
    health: 'imports your workouts and steps from Health.',
  },
  de: {
    location: 'zeichnet die Strecke Deiner Workouts auf, auch bei ausgeschaltetem Display.',
    camera: 'nutzt die Kamera für Dein Profilbild und für Bilder Deiner Workouts.',
    photos: 'zeigt Deine Fotos, damit Du eines auswählen kannst.',
    savePhotos: 'sichert Bilder Deiner Workouts in Deinen Fotos.',
    health: 'übernimmt Deine Workouts und Schritte aus Health.',
  },
  es: {
    location: 'registra el recorrido de tus entrenamientos, también con la pantalla apagada.',
    camera: 'usa la cámara para tu foto de perfil y para las fotos de tus entrenamientos.',
    photos: 'muestra tus fotos para que puedas elegir una.',
    savePhotos: 'guarda las imágenes de tus entrenamientos en tus fotos.',
    health: 'importa tus entrenamientos y tus pasos de Salud.',
  },
  fr: {
    location: 'enregistre le parcours de vos entraînements, même lorsque l’écran est éteint.',
    camera: 'utilise l’appareil photo pour votre photo de profil et les photos de vos entraînements.',
    photos: 'affiche vos photos pour que vous puissiez en choisir une.',
    savePhotos: 'enregistre les images de vos entraînements dans vos photos.',
    health: 'importe vos entraînements et vos pas depuis Santé.',
  },
  nl: {
    location: 'legt de route van je trainingen vast, ook als het scherm uit is.',
    camera: 'gebruikt de camera voor je profielfoto en voor foto’s van je trainingen.',
    photos: 'toont je foto’s, zodat je er een kunt kiezen.',
    savePhotos: 'bewaart afbeeldingen van je trainingen bij je foto’s.',
    health: 'importeert je trainingen en stappen uit Gezondheid.',
  },
  pl: {
    location: 'zapisuje trasę Twoich treningów, także przy wyłączonym ekranie.',
    camera: 'używa aparatu do zdjęcia profilowego i zdjęć z treningów.',
    photos: 'pokazuje Twoje zdjęcia, aby można było wybrać jedno z nich.',
    savePhotos: 'zapisuje obrazy z Twoich treningów w Twoich zdjęciach.',
    health: 'importuje Twoje treningi i kroki z aplikacji Zdrowie.',
  },
  pt: {
    location: 'regista o percurso dos teus treinos, mesmo com o ecrã desligado.',
    camera: 'usa a câmara para a tua foto de perfil e para fotos dos teus treinos.',
    photos: 'mostra as tuas fotos para poderes escolher uma.',
    savePhotos: 'guarda imagens dos teus treinos nas tuas fotos.',
    health: 'importa os teus treinos e passos da app Saúde.',
  },
  sv: {
    location: 'sparar sträckan för dina pass, även när skärmen är släckt.',
    camera: 'använder kameran för din profilbild och för bilder av dina pass.',
    photos: 'visar dina bilder så att du kan välja en.',
    savePhotos: 'sparar bilder av dina pass bland dina bilder.',
    health: 'hämtar dina pass och steg från Hälsa.',
  },
  hu: {
    location: 'rögzíti az edzéseid útvonalát, kikapcsolt képernyő mellett is.',
    camera: 'a kamerával készíti el a profilképedet és az edzéseid képeit.',
    photos: 'megmutatja a fotóidat, hogy választhass közülük.',
    savePhotos: 'az edzéseid képeit a fotóid közé menti.',
    health: 'átveszi az edzéseidet és a lépéseidet az Egészség appból.',
  },
  ms: {
    location: 'merakam laluan senaman anda, walaupun skrin dimatikan.',
    camera: 'menggunakan kamera untuk gambar profil dan gambar senaman anda.',
    photos: 'menunjukkan foto anda supaya anda boleh memilih satu.',
    savePhotos: 'menyimpan gambar senaman anda dalam foto anda.',
    health: 'mengimport senaman dan langkah anda daripada Kesihatan.',
  },
  bg: {
    location: 'записва маршрута на тренировките ви, дори при изключен екран.',
    camera: 'използва камерата за профилната ви снимка и за снимки от тренировките ви.',
    photos: 'показва снимките ви, за да изберете една от тях.',
    savePhotos: 'запазва изображения от тренировките ви при вашите снимки.',
    health: 'импортира тренировките и крачките ви от „Здраве“.',
  },
};

/** What the system's question says, by the keys that it looks for */
const textsOf = (app: string, texts: Texts) =>
  Object.fromEntries(
    Object.entries(KEYS).flatMap(([kind, keys]) => keys.map((key) => [key, `${app} ${texts[kind as keyof Texts]}`])),
  );

/**
 * iPhones ask in their own language. This comes first among the plugins, so that its texts are the last to be written;
 * in the `locales` of the configuration, they would be a part of the app in browsers, too.
 */
const withPermissionTexts: ConfigPlugin = (config) => {
  // The result has to be passed on to withXcodeProject below: it is the configuration that carries
  // this change, and going on with `config` there could lose it.
  const inEnglish = withInfoPlist(config, (change) => {
    // Replaces just these keys and leaves the rest of Info.plist as it is. With an app named
    // "Run", NSCameraUsageDescription becomes "Run uses the camera for your profile picture and
    // for pictures of your workouts." iOS falls back on these values where no localized one is
    // found.
    Object.assign(change.modResults, textsOf(config.name, TEXTS.en));
    return change;
  });
  return withXcodeProject(inEnglish, async (change) => {
    // One pair per language, such as 'de' with its seven keys and German sentences. English is
    // among them again, so it gets localized strings like the others, besides those in Info.plist.
    const texts = Object.entries(TEXTS).map(([language, own]) => [language, textsOf(config.name, own)]);
    const { projectRoot } = change.modRequest;
    // Now an object by language, { en: {…}, de: {…}, … }, the shape that `locales` has in Expo's
    // configuration. It is only given to the call below, and never set on the configuration.
    const locales = Object.fromEntries(texts);
    // This writes the strings of each language to files and enters them in the Xcode project. The
    // project that it returns has to go back into modResults, as that is what Expo saves; it also
    // has to be awaited, or a promise would be stored instead.
    change.modResults = await IOSConfig.Locales.setLocalesAsync(
      { locales },
      { projectRoot, project: change.modResults },
    );
    return change;
  });
};

export default withPermissionTexts;

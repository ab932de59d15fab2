export const faqTexts = {
  none: 'Ne cerem scuze, dar aceste informații sunt indisponibile momentan. Te rugăm să încerci din nou, mai târziu.',
};

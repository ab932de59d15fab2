export const faqTexts = {
  greeting: 'Hello I’m Kiru',
  offerOfHelp: 'How can I help you today?',
  none: 'Ne cerem scuze, dar aceste informații sunt indisponibile momentan. Te rugăm să încerci din nou, mai târziu.',
};

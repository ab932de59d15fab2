export { contentTranslation, setupContentTranslationObject } from 'rn-qlx-foundation';

/** Romanian texts of the prepaid registration. Translated in `en.ts` and `hu.ts`, section `PPR`. */
export const registrationTexts = {
  prepaid_screen_header_title: 'Datele contului tău',
  prepaid_screen_welcome_message: 'Bună',
  prepaid_screen_welcome_subtitle:
    'Împreună construim un viitor responsabil. Pentru a folosi serviciile Quorvel, te rugăm să îți înregistrezi datele personale.',
  prepaid_screen_cta_button: 'Continuă',
  prepaid_screen_gdpr_consent: 'Sunt de acord cu prelucrarea datelor mele personale pentru înregistrarea cartelei.',
  prepaid_screen_timeline_step1: 'Introducere',
  prepaid_screen_timeline_step2: 'Tipul clientului',
  prepaid_screen_timeline_step3: 'Finalizare înregistrare',
  prepaid_screen_overlay_title: 'Tipul clientului',
  prepaid_screen_tab1_title: 'Persoană fizică',
  prepaid_screen_tab2_title: 'Persoană juridică',
  prepaid_screen_tab3_title: 'Cetățean străin',
  prepaid_screen_tab1_subtitle: 'Selectează document',
  prepaid_screen_tab1_choice1: 'Carte de identitate',
  prepaid_screen_tab2_input1_label: 'Denumire firmă',
  prepaid_screen_tab2_input2_label: 'Sediu social',
  prepaid_screen_tab2_input3_label: 'CUI',
  companyName: {
    field: {
      empty: 'Denumirea firmei este obligatorie',
    },
  },
  companyAddress: {
    field: {
      empty: 'Sediul social al companiei este obligatoriu',
    },
  },
  regCode: {
    field: {
      empty: 'CUI-ul este obligatoriu',
      invalidLength: 'CUI-ul este invalid',
    },
  },
  address: {
    field: {
      labelSimple: 'Adresă',
      label: 'Adresă de domiciliu',
      empty: 'Adresa de domiciliu este obligatorie',
    },
  },
  fileName: {
    field: {
      empty: 'Încărcărea documentului este obligatorie',
    },
  },
  fileNameBack: {
    field: {
      empty: 'Încărcărea părții din spate a documentului este obligatorie',
    },
  },
  cnp: {
    field: {
      empty: 'CNP-ul este obligatoriu',
      invalidLength: 'CNP-ul trebuie să conțină 13 cifre',
    },
  },
  county: {
    label: 'Alege judet',
    field: {
      empty: 'Județul este obligatoriu',
    },
    choose_city: 'Alege orașul...',
  },
  city: {
    field: {
      empty: 'Localitatea este obligatorie',
    },
    county_empty: 'Alege un județ întâi',
  },
  firstname: {
    field: {
      empty: 'Prenumele este obligatoriu',
    },
  },
  lastname: {
    field: {
      empty: 'Numele de familie este obligatoriu',
    },
  },
  formattedDob: {
    field: {
      empty: 'Data nașterii este obligatorie',
    },
  },
  idSeries: {
    field: {
      empty: 'Seria este obligatorie',
      invalidLength: 'Seria este invalidă',
    },
  },
  issuerCountry: {
    field: {
      empty: 'Țara emitentă este obligatorie',
    },
  },
  prepaid_screen_tab2_submit_button: 'Încarcă document CUI',
  prepaid_screen_tab2_file_name: 'Nume fișier',
  prepaid_screen_tab2_file_block_title: 'Poză încărcată',
  prepaid_screen_tab2_legal_id: 'Continuă cu înregistrarea reprezentantului legal al firmei',
  prepaid_screen_tab3_content_title: 'Vă rugăm selectați țara',
  prepaid_screen_tab3_select_label: 'Țara',
  prepaid_screen_tab3_select_modal_search_label: 'Caută țara',
  prepaid_screen_tab3_choice1: 'Carte de identitate',
  prepaid_screen_tab3_choice2: 'Pașaport',
  prepaid_screen_tab3_choice3: 'Permis de rezidență',
  prepaid_screen_error_retry: 'Te rugăm să reîncerci.',
  prepaid_screen_error_retry_button: 'Scanează',
  prepaid_screen_error_retry_button_auto: 'Rescanează',
  prepaid_screen_error_manual_button: 'Introdu datele manual',
  prepaid_screen_finish_title: 'Felicitări!',
  prepaid_screen_finish_subtitle:
    'Te-ai înregistrat cu succes! Îți poți vizualiza datele personale în secțiunea Profilul meu.',
  prepaid_screen_finish_cta: 'Înapoi la profilul tău',
  prepaid_screen_finish_new_number: 'Înregistrează alt număr',
  prepaid_screen_personal_data_title: 'Datele tale personale',
  prepaid_screen_personal_data_subtitle: 'Te rugăm să verifici corectitudinea informațiilor',
  prepaid_screen_personal_data_manual_subtitle: 'Te rugăm să introduci datele de pe documentul de identitate',
  prepaid_screen_personal_data_cta: 'Confirm datele',
  prepaid_screen_confirm_cta: 'OK',
  prepaid_screen_surname_input_label: 'Nume',
  prepaid_screen_firstname_input_label: 'Prenume',
  prepaid_screen_cnp_input_label: 'CNP',
  prepaid_screen_city_input_label: 'Localitate',
  prepaid_screen_county_input_label: 'Județ',
  prepaid_screen_additional_address_input_label: 'Adresă de reședință',
  prepaid_screen_series_input_label: 'Serie document',
  prepaid_screen_dob_input_label: 'Data nașterii',
  prepaid_screen_issuer_country_input_label: 'Țara emitentă CI',
  prepaid_screen_upload_document_cta: 'Încarcă document',
  prepaid_screen_upload_document_cta_back: 'Încarcă partea din spate a documentului',
  prepaid_screen_optional_label: 'Opțional',
  prepaid_screen_enroll_new_number_title: 'Înregistrează-ți altă Cartelă',
  prepaid_screen_validate_phone_sms_sent: 'Am trimis un cod de validare la numărul',
  confirm_email_kiru_message_last_text: 'Te rog folosește codul primit.',
  prepaid_screen_validate_phone_change_no: 'Vrei să schimbi numărul de telefon?',
  prepaid_screen_validate_phone_checking_code: 'Verificăm rapid codul tău.',
  cannot_send_sms: 'Codul de validare nu a putut fi trimis. Te rugăm reîncearcă.',
  invalid_code_or_msisdn_supplied: 'Codul de validare este greșit.',
  prepaid_screen_validate_phone_resend_code: 'Retrimite codul',
  prepaid_screen_validate_phone_checking_short_code: 'Verificăm...',
  prepaid_screen_enroll_new_number_input_label: 'Introdu numărul de telefon',
  prepaid_screen_enroll_new_number_finish_subtitle: 'Numărul este înregistrat.',
  prepaid_screen_camera_header_title1: 'Fotografiază ',
  prepaid_screen_camera_header_title2_option_1: 'cartea de identitate, ',
  prepaid_screen_camera_header_title2_option_2: 'pașaportul, ',
  prepaid_screen_camera_header_title2_option_3: 'permisul de rezidență, ',
  prepaid_screen_camera_header_back_title1: 'Fotografiază partea din spate a ',
  prepaid_screen_camera_header_back_title2_option_1: 'carții de identitate, ',
  prepaid_screen_camera_header_back_title2_option_2: 'pașaportului, ',
  prepaid_screen_camera_header_back_title2_option_3: 'permisului de rezidență, ',
  prepaid_screen_camera_header_title3: 'încadrată în poziție orizontală',
  prepaid_screen_camera_header_title3_m: 'încadrat în poziție orizontală',
  prepaid_screen_camera_reg_code_header_title: 'Scanează CUI-ul',
  serverError: 'Numărul nu a putut fi înregistrat. Verifică dacă este al unei cartele prepaid Quorvel.',
  general_error: 'Ne cerem scuze, operațiunea nu s-a putut realiza',
  is_loading: 'Se încarcă...',
  prepaid_screen_faq_title: 'Întrebări frecvente',
  Document: {
    GenError: 'Documentul dvs. nu a putut fi scanat',
    Illegible: 'Documentul este ilizibil. Fotografiază din nou, fără umbre, la o calitate mai bună a imaginii.',
    Illegitimate: 'Document nelegitim. Asigură-te că fotografiezi documentul de identitate.',
    WrongSide: 'Asigură-te că fotografiezi documentul de identitate',
  },
  DocumentSides: {
    DataMismatch: 'Datele de pe față și spate ale documentului nu corespund.',
    Mismatch: 'Fața și spatele documentului nu corespund',
  },
  DocumentType: {
    Incorrect: 'Asigură-te că fotografiezi documentul de identitate.',
  },
  Luminance: {
    TooHigh: 'Fotografiază documentul la o intensitate moderată a luminii, fără umbre',
    TooLow: 'Fotografiază documentul la o intensitate moderată a luminii, fără umbre',
  },
  Photo: {
    NotDetected: 'Asigură-te că fotografiezi documentul de identitate',
  },
  IdDocument: {
    NotDetected: 'Asigură-te că fotografiezi documentul de identitate',
  },
  Image: {
    InvalidSize: 'Dimensiunea imaginii este invalidă',
  },
  faq: {
    q1: 'Trebuie să îmi înregistrez datele pentru o cartelă prepaid?',
    a1: 'Da. Pentru o cartelă nouă îți cerem datele personale. Poți folosi serviciile Quorvel după ce termini înregistrarea.',
    q2: 'Ce date sunt obligatorii?',
    a2: {
      p1: 'Cetățeni români: numele, prenumele, CNP-ul și adresa de domiciliu, plus o fotografie a cărții de identitate.',
      p2: 'Cetățeni străini: numele, prenumele și o fotografie a documentului. Pentru pașaport adaugă seria, data nașterii și țara emitentă, iar pentru cartea de identitate sau permisul de rezidență, codul numeric personal (CNP).',
      p3: 'Firme: denumirea, sediul social, CUI-ul și o fotografie a documentului de înregistrare, apoi datele reprezentantului legal și o fotografie a cărții sale de identitate.',
    },
    q3: 'Cum îmi prelucrați și protejați datele?',
    a3: 'Le folosim ca să înregistrăm cartela pe numele tău și le protejăm potrivit regulilor europene privind datele personale (GDPR). Poți cere oricând să le vezi sau să le corectezi. Detalii găsești în Politica de confidențialitate.',
    q4: 'Cât timp păstrați datele și copia actului de identitate?',
    a4: 'Doar cât avem nevoie de ele pentru cartela ta sau cât ne cere legea. Detalii găsești în Politica de confidențialitate.',
    q5: 'Ce fac dacă pierd cartela sau îmi este furată?',
    a5: 'Anunță-ne cât mai repede, ca să o blocăm și să nu o folosească altcineva. Dacă a fost furată, anunță și poliția. Îți poți păstra numărul pe o cartelă SIM nouă.',
    q6: 'Ce se întâmplă dacă nu înregistrez cartela?',
    a6: 'Nu vei putea folosi serviciile Quorvel cu ea. O poți înregistra chiar aici: pregătește actul de identitate și apasă „Continuă”.',
    q7: 'De ce este nevoie de înregistrare?',
    a7: 'Ca să fie clar cine este titularul legal al cartelei. Așa te putem ajuta mai ușor dacă o pierzi, iar altcineva nu se poate folosi ușor de numărul tău.',
  },
  permissions: {
    photosTitle: 'Acces fotografii',
    photosMessage: 'Vă rugăm actualizați permisiunile pentru accesarea fotografiilor din configurația device-ului',
    cameraTitle: 'Acces camera',
    cameraMessage: 'Vă rugăm actualizați permisiunile pentru accesarea camerei din configurația device-ului',
    toSettingsCta: 'Catre setari',
    noThankYou: 'Nu, multumesc',
  },
  /** Status of the last registration of the same person, shown next to the button. */
  lastRegistration: {
    running: 'Înregistrăm datele. Te rugăm să aștepți.',
    done: 'Datele au fost înregistrate acum câteva minute.',
    unanswered: 'Nu știm dacă datele au fost înregistrate. Înainte să le trimiți din nou, așteaptă câteva minute.',
  },
};

import { isSector } from '../Localisation/counties';
import type { ServiceForm } from '../Store/requireService';
import { anything, list, text } from '../Store/tools/schema';
import { nonEmpty, payload, request } from './http/request';

export const requireServiceApi = {
  getManufacturers: () => request('primeClient', { url: '/api/service-claim/manufacturers' }, payload(list(text))),
  getModels: (manufacturer: string) =>
    request('primeClient', { url: '/api/service-claim/devices', params: { manufacturer } }, payload(list(text))),
  /** Replaces the sectors of Bucharest with the city's name, because the courier doesn't know them. */
  requireService: ({ county, ...form }: ServiceForm) =>
    request(
      'primeClient',
      {
        method: 'post',
        url: '/api/service-claim/send-request',
        data: {
          producer: form.phoneVendor,
          model: form.model,
          imei: form.imei,
          invoiceNumber: form.invoiceAcquisitionNumber,
          purchaseDate: form.formattedPurDate.replaceAll('/', ''),
          customerFault: form.damageDetails,
          customerName: form.name,
          customerEmail: form.email,
          customerAddressCounty: isSector(county) ? 'Bucuresti' : county.name,
          customerAddressCity: form.city,
          customerAddressZIPCode: form.zipCode,
          customerAddress1: `${form.streetName}, ${form.restOfAddress}`,
          customerAddress2: form.streetNumber,
          customerPhoneNumber: form.phone,
          requestSource: 'A',
        },
      },
      payload(nonEmpty(anything)),
    ),
};

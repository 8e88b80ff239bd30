import { addressAt, nearestLocality } from '../shared/positions'
import { get, type Route } from '../shared/router'

export const geocoder: Route[] = [
  get('sandbox/geocode', ({ fields }) => {
    const [latitude, longitude] = (fields.latlng ?? '').split(',')
    const place = { latitude, longitude }
    const locality = nearestLocality(place)
    if (!locality) return { status: 'ZERO_RESULTS', results: [] }
    const address = addressAt(place, locality)
    const part = (long_name: string, type: string) => ({ long_name, short_name: long_name, types: [type] })
    return {
      status: 'OK',
      results: [
        {
          formatted_address: address,
          address_components: [
            part(address.split(',')[0]!, 'street_number'),
            part(locality.name, 'sublocality'),
            part(locality.pinCode, 'postal_code'),
            part(locality.state, 'administrative_area_level_1'),
            part(locality.city, 'administrative_area_level_2'),
          ],
        },
      ],
    }
  }),
]

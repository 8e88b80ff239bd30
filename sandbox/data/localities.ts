/**
 * Lists the cities with outlets and the localities inside them. The localities are kept as short
 * tuples that name only their city; when the module loads, each is turned into a full record once,
 * with the state taken from the matching city. All importers therefore share the same array, in
 * the order of the tuples.
 */
export type Locality = {
  id: string
  name: string
  city: string
  state: string
  pinCode: string
  latitude: number
  longitude: number
}

/**
 * The only place that holds a state, so a correction here reaches all localities of the city.
 */
export type City = { name: string; state: string; latitude: number; longitude: number }

/** Cities with outlets. */
export const cities: City[] = [
  { name: 'Pune', state: 'Maharashtra', latitude: 18.5204, longitude: 73.8567 },
  { name: 'Bengaluru', state: 'Karnataka', latitude: 12.9716, longitude: 77.5946 },
  { name: 'Hyderabad', state: 'Telangana', latitude: 17.385, longitude: 78.4867 },
]

/**
 * Latitude comes before longitude. Both are plain numbers, so the compiler wouldn't notice if they
 * were swapped.
 */
const rows: [id: string, name: string, city: string, pinCode: string, latitude: number, longitude: number][] = [
  ['101', 'Banyan Park', 'Pune', '411001', 18.5286, 73.8742],
  ['102', 'Kasturi Nagar', 'Pune', '411004', 18.5162, 73.8391],
  ['103', 'Mill Road', 'Pune', '411002', 18.5101, 73.8598],
  ['104', 'Shivtara Hills', 'Pune', '411045', 18.5573, 73.7891],
  ['105', 'River Bend', 'Pune', '411030', 18.5049, 73.8412],
  ['106', 'Amrai Colony', 'Pune', '411014', 18.5618, 73.9127],
  ['107', 'Tekdi View', 'Pune', '411007', 18.5489, 73.8237],
  ['108', 'Saffron Court', 'Pune', '411036', 18.5372, 73.9014],
  ['109', 'East Orchard', 'Pune', '411028', 18.4998, 73.9276],
  ['110', 'Old Stables', 'Pune', '411040', 18.4926, 73.8897],
  ['111', 'Lakshmi Garden', 'Pune', '411037', 18.4789, 73.8631],
  ['112', 'Weavers Lane', 'Pune', '411011', 18.5226, 73.8603],

  ['201', 'Jacaranda Layout', 'Bengaluru', '560038', 12.9752, 77.6408],
  ['202', 'Indigo Cross', 'Bengaluru', '560025', 12.9697, 77.6079],
  ['203', 'Sampige Town', 'Bengaluru', '560003', 13.0019, 77.5713],
  ['204', 'Palm Meadow', 'Bengaluru', '560066', 12.9698, 77.7499],
  ['205', 'Granite Hill', 'Bengaluru', '560004', 12.9421, 77.5693],
  ['206', 'Lotus Tank', 'Bengaluru', '560042', 12.9833, 77.6207],
  ['207', 'Coffee Gardens', 'Bengaluru', '560034', 12.9279, 77.6271],
  ['208', 'Old Mint Road', 'Bengaluru', '560002', 12.9625, 77.5751],
  ['209', 'Silver Oak Enclave', 'Bengaluru', '560102', 12.9116, 77.6474],
  ['210', 'Nandana Park', 'Bengaluru', '560011', 12.9301, 77.5838],
  ['211', 'Kite Hill', 'Bengaluru', '560024', 13.0358, 77.597],
  ['212', 'Circuit Park', 'Bengaluru', '560103', 12.9346, 77.6905],

  ['301', 'Pearl Market', 'Hyderabad', '500002', 17.3616, 78.4747],
  ['302', 'Lake Terrace', 'Hyderabad', '500004', 17.4239, 78.4738],
  ['303', 'Rocky Heights', 'Hyderabad', '500033', 17.4326, 78.4071],
  ['304', 'Deccan Colony', 'Hyderabad', '500029', 17.4011, 78.4867],
  ['305', 'Gulmohar Enclave', 'Hyderabad', '500034', 17.4156, 78.4347],
  ['306', 'Neem Valley', 'Hyderabad', '500008', 17.3991, 78.4128],
  ['307', 'Old Fort Lane', 'Hyderabad', '500028', 17.3905, 78.4489],
  ['308', 'Cyber Ridge', 'Hyderabad', '500081', 17.4483, 78.3741],
  ['309', 'Clock Tower Circle', 'Hyderabad', '500003', 17.4399, 78.4983],
  ['310', 'Mango Avenue', 'Hyderabad', '500007', 17.4126, 78.5271],
  ['311', 'Orchid Hills', 'Hyderabad', '500084', 17.4637, 78.3489],
  ['312', 'Tamarind Street', 'Hyderabad', '500001', 17.3851, 78.4801],
]

/**
 * Runs during loading and reads `cities` and `rows`, so both have to be declared above it.
 */
export const localities: Locality[] = rows.map(([id, name, city, pinCode, latitude, longitude]) => {
  // Inside the callback `name` is the city's name and hides that of the locality. The spelling
  // must match exactly: 'Bengaluru' gives Jacaranda Layout the state Karnataka, but a city absent
  // from `cities` would make the destructuring throw and stop the module from loading.
  const { state } = cities.find(({ name }) => name === city)!
  return { id, name, city, state, pinCode, latitude, longitude }
})

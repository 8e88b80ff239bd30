// Outlets, slots and orders tell the time of India. Imported first, before anything makes a date.
process.env.TZ = 'Asia/Kolkata'

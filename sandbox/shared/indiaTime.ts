// Outlets, slots and orders use India's time. This must be imported before any module creates a date.
process.env.TZ = 'Asia/Kolkata'

/** Returns rupees as the server sends them, without float errors. */
export const formatAmount = (amount: number) => String(Math.round(amount * 100) / 100)

export const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0)

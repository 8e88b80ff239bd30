/** Style of the payment pages. */
export const paymentStyle = `
  main { text-align: center; padding-top: 90px; }
  .amount { font-size: 40px; font-weight: 700; margin: 0 0 28px; }
  button { display: block; width: 100%; margin: 0 0 12px; padding: 15px; border-radius: 12px; border: 1px solid #006630;
    font: 600 16px Figtree, system-ui, sans-serif; background: #fff; color: #006630; }
  button:first-of-type { background: #006630; color: #fff; }
`

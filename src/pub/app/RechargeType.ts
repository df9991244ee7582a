/** How the build shows money. */
export const RechargeType = {
  /** Dollar mode: prices and vouchers appear as cash texts in the channel's currency. A setting of the host page. */
  get isDollar(): boolean {
    return !!js_gameVars.isDollar;
  },
};

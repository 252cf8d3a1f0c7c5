import { depositWays } from '../../payment/ways';

/** What the editors say about the ways of payment. */
export const dataUser = () => ({
  deposit: { methods: depositWays.map(({ id, icon }) => ({ id, cssClass: `is-${icon}` })) },
});

import { ProtoOrvoTimeInForce } from '#/protocol/generated/enums';

const { TIME_IN_FORCE_DAY, TIME_IN_FORCE_GTC, TIME_IN_FORCE_GTD } = ProtoOrvoTimeInForce;

/** One of the three lifetimes that the user can choose. */
export const getOrderTif = (tif: ProtoOrvoTimeInForce | undefined): ProtoOrvoTimeInForce =>
  tif === TIME_IN_FORCE_DAY || tif === TIME_IN_FORCE_GTD ? tif : TIME_IN_FORCE_GTC;

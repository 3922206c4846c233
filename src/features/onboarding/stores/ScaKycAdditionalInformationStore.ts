import { computed, makeObservable, observableRef, runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import { areEqualShallow } from '#/state/equality';
import type { PersistStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';
import { RequestStore } from '#/state/RequestStore';
import type { KycFieldErrors } from '../logic/KycSubmitValidationError';
import { buildResidentialAddressData, readKnownAddress } from '../logic/kycAddressForm';
import { type KycAdditionalDetailsField, type KycResidentialAddressData, toText } from '../logic/kycFields';
import {
  type KycNationalityAnswers,
  type KycNationalityBlock,
  lacksCountries,
  listNationalityFields,
  readKnownNationality,
} from '../logic/kycNationalityFields';
import { readKycFieldErrors } from '../logic/readKycFieldErrors';
import { type KycAdditionalInformationDraft, toKycRequest } from '../logic/toKycRequest';
import type { OnboardingLocalState } from '../logic/verificationInfo';
import type { ScaOnboardingVerificationStore } from './ScaOnboardingVerificationStore';

type Dependencies = {
  readonly stores: {
    readonly networkStore: {
      readonly scaHttpClient: Pick<ScaHttpClient, 'getKyc' | 'putKyc'>;
    };
  };
  readonly verificationStore: Pick<
    ScaOnboardingVerificationStore,
    'fetchVerificationInfo' | 'getVerificationInfoSnapshot' | 'updateLocalState'
  >;
  readonly storage: PersistStorage<KycAdditionalInformationDraft>;
};

/** The personal details that two steps collect and the second one sends. */
export class ScaKycAdditionalInformationStore {
  /** What the client area has refused, until the user changes it. */
  nationalityFieldErrors: KycFieldErrors = {};

  private readonly dependencies: Dependencies;
  private readonly formRequest: RequestStore<readonly KycAdditionalDetailsField[]>;
  /** What has been typed and not been accepted yet. */
  private readonly draft: PersistStore<KycAdditionalInformationDraft>;
  /** The draft changes what has been accepted. */
  private isChange = false;

  constructor(dependencies: Dependencies) {
    const { storage, stores } = dependencies;
    this.dependencies = dependencies;
    this.draft = new PersistStore({ storage, initial: storage.getSync(), observability: 'ref' });
    this.formRequest = new RequestStore(
      async () => {
        const fields = await stores.networkStore.scaHttpClient.getKyc();
        if (!Array.isArray(fields)) throw new Error('[ScaKycAdditionalInformationStore] The form is no list');
        if (fields.some(lacksCountries)) {
          throw new Error('[ScaKycAdditionalInformationStore] There is no country to choose from');
        }
        return fields;
      },
      { makeAutoObservable: { value: observableRef } },
    );
    makeObservable<this, 'answers' | 'fields'>(this, {
      nationalityFieldErrors: observableRef,
      answers: computed,
      fields: computed,
    });
  }

  /** Loads the client area's form. It changes only with what has been accepted. */
  async fetch(): Promise<void> {
    if (!this.formRequest.value || this.isAccepted) await this.formRequest.fetch();
  }

  get nationalityAnswers(): KycNationalityAnswers {
    return this.answers.nationality ?? {};
  }

  /** What the nationality step asks. An answer can call for further questions. */
  listNationalityFields(
    answers: KycNationalityAnswers,
    isNationalIdRequired?: boolean,
  ): readonly KycNationalityBlock[] {
    return listNationalityFields({
      fields: this.fields,
      answers,
      residence: this.residence,
      isNationalIdRequired,
    });
  }

  /** What the address step asks, with what the user has typed so far. For after `fetch`. */
  getResidentialAddressData(): KycResidentialAddressData {
    return buildResidentialAddressData({
      fields: this.fields,
      address: this.answers.residentialAddress ?? {},
      countryIso2: this.residence,
      licence: this.info.user?.licence ?? '',
    });
  }

  /** Keeps what is being typed, for a return or a restart. Call it on every change. */
  keep(part: KycAdditionalInformationDraft): void {
    this.isChange ||= this.isAccepted;
    this.setDraft({ ...this.draft.value, ...part });
    if (part.nationality && this.info.localState.isKycNationalityCompleted) {
      this.remember({ isKycNationalityCompleted: false });
    }
  }

  /** Whether the user has begun to change an accepted part. It is as open again as it was before. */
  isBeingChanged(part: keyof KycAdditionalInformationDraft): boolean {
    const isHandedIn = part === 'nationality' && this.info.localState.isKycNationalityCompleted;
    return this.isChange && this.draft.value?.[part] !== undefined && !isHandedIn;
  }

  forgetNationalityFieldError(id: string): void {
    const { [id]: _, ...others } = this.nationalityFieldErrors;
    runInAction(() => {
      this.nationalityFieldErrors = others;
    });
  }

  /**
   * Takes over a finished part. That of the address step also sends everything, and so does each change of what has
   * been accepted, once the other part is finished too. It rejects with a `KycSubmitValidationError` when fields are
   * refused; whatever fails, all that was typed stays.
   */
  async submit(part: KycAdditionalInformationDraft): Promise<void> {
    this.setDraft({ ...this.draft.value, ...part });
    const isComplete = this.isAccepted
      ? !this.isBeingChanged(part.nationality ? 'residentialAddress' : 'nationality')
      : part.residentialAddress && this.info.localState.isKycNationalityCompleted;
    if (isComplete) await this.send();
    else if (part.nationality) await this.remember({ isKycNationalityCompleted: true });
  }

  /** For when the client area has verified the details: the device keeps none of them, nor that they were sent. */
  forget(): void {
    if (this.isChange) return;
    if (this.draft.value) this.setDraft(undefined);
    const { isKycNationalityCompleted, isKycResidentialAddressCompleted } = this.info.localState;
    if (isKycNationalityCompleted || isKycResidentialAddressCompleted)
      this.remember({ isKycNationalityCompleted: false, isKycResidentialAddressCompleted: false });
  }

  private get info() {
    return this.dependencies.verificationStore.getVerificationInfoSnapshot();
  }

  private get fields(): readonly KycAdditionalDetailsField[] {
    return this.formRequest.value ?? [];
  }

  private get residence(): string {
    const field = this.fields.find(({ key }) => key === 'country');
    return toText(field?.value) || (this.info.user?.country ?? '');
  }

  /** The client area may take a while to verify what it has accepted. */
  private get isAccepted(): boolean {
    return (
      this.info.isPersonalDetailsVerified || Boolean(this.info.localState.isKycResidentialAddressCompleted)
    );
  }

  /** Before it has accepted any, the client area's own values are guesses. */
  private get known(): KycAdditionalInformationDraft {
    if (!this.isAccepted) return {};
    return {
      nationality: readKnownNationality(this.fields, this.residence),
      residentialAddress: readKnownAddress(this.fields),
    };
  }

  private get answers(): KycAdditionalInformationDraft {
    return { ...this.known, ...this.draft.value };
  }

  private async send(): Promise<void> {
    const { scaHttpClient } = this.dependencies.stores.networkStore;
    const wasAccepted = this.isAccepted;
    const resident = { country: this.residence, user: this.info.user };
    const details = toKycRequest(this.answers, resident);
    if (!areEqualShallow(details, toKycRequest(this.known, resident))) {
      runInAction(() => {
        this.nationalityFieldErrors = {};
      });
      try {
        await scaHttpClient.putKyc(details);
      } catch (error) {
        await this.judgeFailure(error, wasAccepted);
      }
    }
    this.isChange = false;
    this.setDraft(undefined);
    await this.remember({ isKycNationalityCompleted: true, isKycResidentialAddressCompleted: true });
  }

  /** Returns when the details have arrived all the same. */
  private async judgeFailure(error: unknown, wasAccepted: boolean): Promise<void> {
    const refusal = readKycFieldErrors(error);
    if (refusal) {
      const { nationalityFieldErrors } = refusal;
      runInAction(() => {
        this.nationalityFieldErrors = nationalityFieldErrors;
      });
      if (Object.keys(nationalityFieldErrors).length > 0) {
        await this.remember({ isKycNationalityCompleted: false });
      }
      throw refusal;
    }
    if (wasAccepted) throw error;
    const { info } = await this.dependencies.verificationStore.fetchVerificationInfo();
    if (!info.isPersonalDetailsVerified) throw error;
  }

  /** What cannot be kept on the device still counts until the app is closed. */
  private setDraft(draft: KycAdditionalInformationDraft | undefined): void {
    this.draft
      .set(draft)
      .catch((error) =>
        logger.warn('[ScaKycAdditionalInformationStore] The device could not keep it', error),
      );
  }

  private remember(progress: OnboardingLocalState): Promise<void> {
    return this.dependencies.verificationStore.updateLocalState(progress);
  }
}

/*
 * Checks how `editForm` reconciles typed input, the stored value and the answers to saves. Most
 * cases start from `open`, whose subjects let a test decide when the source emits and when a save
 * is answered. The order of those calls is therefore the scenario itself, and moving one changes
 * what is tested.
 */
import { TestBed } from '@angular/core/testing';
import { FormControl, Validators } from '@angular/forms';
import { BehaviorSubject, Subject, of } from 'rxjs';
import { editForm } from './edit-form';

/**
 * The control starts empty but holds 'Home' on return, because the source emits on subscription
 * and an untouched form takes that over. Every save gets the same `answers` subject, so after an
 * error or completion no later save can succeed.
 */
function open() {
  const source$ = new BehaviorSubject('Home');
  const answers = new Subject<boolean>();
  const save = vi.fn((_: string) => answers);
  const saved = vi.fn();
  const control = new FormControl('', { nonNullable: true, validators: Validators.required });
  const same = (typed: string, stored: string) => typed.trim() === stored.trim();
  const form = TestBed.runInInjectionContext(() => editForm({ control, source$, same, save, saved }));
  return { form, control, source$, answers, save, saved };
}

// `confirm` is made to refuse, so a true from `canDeactivate` proves that nothing was asked.
it('follows what is stored until something is typed, and asks before that is lost', () => {
  const { form, control, source$ } = open();
  const confirm = vi.spyOn(window, 'confirm').mockReturnValue(false);
  source$.next('Cottage');
  expect([control.value, form.canDeactivate()]).toEqual(['Cottage', true]);
  control.setValue('Villa');
  source$.next('Flat');
  expect([control.value, form.canDeactivate()]).toEqual(['Villa', false]);
  confirm.mockRestore();
});

// The phone differs from the stored '', so it counts as typed and outlasts '030 99'; the untouched
// email follows the source.
it('follows what is stored in the fields that were left alone', () => {
  const source$ = new BehaviorSubject({ email: 'ann@example.org', phone: '' });
  const control = new FormControl(source$.value, { nonNullable: true });
  TestBed.runInInjectionContext(() => editForm({ control, source$, save: () => [true] }));
  control.setValue({ ...control.value, phone: '040 1234' });
  source$.next({ email: 'ben@example.org', phone: '030 99' });
  expect(control.value).toEqual({ email: 'ben@example.org', phone: '040 1234' });
});

it('asks nothing about what is on its way to the server, but about what was typed since', () => {
  const { form, control } = open();
  const confirm = vi.spyOn(window, 'confirm').mockReturnValue(false);
  control.setValue('Villa');
  form.save();
  expect(form.canDeactivate()).toBe(true);
  control.setValue('Villa Rosa');
  expect(form.canDeactivate()).toBe(false);
  confirm.mockRestore();
});

// 'Home ' equals the stored value once trimmed, '' fails the required validator, and the second
// save of 'Villa' is stopped because the first is still unanswered.
it.each([
  ['Home ', 0],
  ['', 0],
  ['Villa', 1],
])('saving "%s" twice sends %i requests', (typed, requests) => {
  const { form, control, save } = open();
  control.setValue(typed);
  form.save();
  form.save();
  expect(save).toHaveBeenCalledTimes(requests);
});

// An error and an empty completion both end as a false answer, since `first()` turns the latter
// into an error that is caught.
it.each<[string, (answers: Subject<boolean>) => void]>([
  ['is refused', (answers) => answers.next(false)],
  ['fails', (answers) => answers.error(new Error('No connection'))],
  ['ends without an answer', (answers) => answers.complete()],
])('keeps the input when the save %s, also where the source showed it early', (_how, end) => {
  const { form, control, source$, answers, saved } = open();
  control.setValue('Villa');
  form.save();
  // Ignored while the save runs. Were it taken over, 'Villa' would count as stored and the later
  // 'Home' would replace the input.
  source$.next('Villa');
  end(answers);
  source$.next('Home');
  expect([control.value, form.canSave(), saved.mock.calls]).toEqual(['Villa', true, []]);
});

// 'Home' equals the stored value again, yet the failed attempt keeps saving possible, and the
// 'Villa' that then arrives is known as the user's own.
it('saves what was there before when the user takes a failed change back, since it may be stored', () => {
  const { form, control, source$, answers, save } = open();
  control.setValue('Villa');
  form.save();
  answers.next(false);
  control.setValue('Home');
  source$.next('Villa');
  form.save();
  answers.next(true);
  expect([save.mock.lastCall?.[0], form.canSave()]).toEqual(['Home', false]);
});

it('lays the input over what is read before a save, and takes back what only a failed one has stored', () => {
  const control = new FormControl({ price: 11, used: 500 }, { nonNullable: true });
  // The last entry plays the server's record; its 600 was stored by somebody else, while the form
  // still holds 500.
  const sent = [{ price: 11, used: 600 }];
  const save = (_: object, onto: (stored: (typeof sent)[0]) => (typeof sent)[0]) => {
    sent.push(onto(sent.at(-1)!));
    return [false];
  };
  const form = TestBed.runInInjectionContext(() => editForm({ control, source$: of(control.value), save }));
  // The first round sends 15. In the second, 11 equals what the form was given, but the record's
  // 15 matches the failed attempt and is taken back.
  for (const price of [15, 11]) {
    control.setValue({ price, used: 500 });
    form.save();
  }
  expect(sent.slice(1)).toEqual([
    { price: 15, used: 600 },
    { price: 11, used: 600 },
  ]);
});

// 'Cottage' is neither the old value nor the failed 'Villa', so it replaces the input.
it('shows what somebody else has stored since the user took a failed change back', () => {
  const { form, control, source$, answers } = open();
  control.setValue('Villa');
  form.save();
  answers.next(false);
  control.setValue('Home');
  source$.next('Cottage');
  expect([control.value, form.pristine()]).toEqual(['Cottage', true]);
});

// The first success leaves 'Villa Rosa' unsaved, so `saved` waits for the second.
it('goes on after a success, unless more was typed meanwhile', () => {
  const { form, control, answers, saved } = open();
  control.setValue('Villa');
  form.save();
  control.setValue('Villa Rosa');
  answers.next(true);
  form.save();
  answers.next(true);
  expect([form.pristine(), saved.mock.calls]).toEqual([true, [['Villa Rosa']]]);
});

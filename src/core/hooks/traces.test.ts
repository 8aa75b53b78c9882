import { ApiError } from '@/core/api/ApiError';
import { withTrace } from './traces';

/** A service whose answers get lost, and that can be out of reach altogether. */
function service() {
  const stored: string[] = [];
  const line = { losesAnswers: false, isDown: false };
  const reach = () => {
    if (line.isDown) throw new ApiError('', 0);
  };
  /** One press of "send". */
  async function press(text: string): Promise<string> {
    const before = [...stored];
    const write = withTrace(
      1,
      {
        of: ['note', text],
        async find() {
          reach();
          return stored.slice(before.length).find((note) => note === text);
        },
      },
      async () => {
        reach();
        stored.push(text);
        if (line.losesAnswers) {
          line.isDown = true;
          reach();
        }
        return text;
      },
    );
    return write('token');
  }
  return { stored, line, press };
}

test('what has arrived although its answer got lost is found, and the same again goes out once more only afterwards', async () => {
  const { stored, line, press } = service();
  line.losesAnswers = true;
  await expect(press('a')).rejects.toThrow(ApiError);
  await expect(press('a')).rejects.toThrow(ApiError);
  line.isDown = false;
  line.losesAnswers = false;
  expect(await press('a')).toBe('a');
  expect(stored).toEqual(['a']);

  expect(await press('a')).toBe('a');
  expect(stored).toEqual(['a', 'a']);
});

test('what never left the phone goes out at the next press, and a refusal is told at once', async () => {
  const { stored, line, press } = service();
  line.isDown = true;
  await expect(press('b')).rejects.toThrow(ApiError);
  line.isDown = false;
  await press('b');
  expect(stored).toEqual(['b']);

  const find = jest.fn();
  const refused = withTrace(1, { of: ['c'], find }, () => Promise.reject(new ApiError('taken', 409)));
  await expect(refused('token')).rejects.toThrow('taken');
  expect(find).not.toHaveBeenCalled();
});

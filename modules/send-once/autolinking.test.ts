/** @jest-environment node */
import { execFileSync } from 'node:child_process';

test('is part of the Android build', () => {
  const command = ['node_modules/expo/bin/autolinking', 'resolve', '--platform', 'android', '--json'];
  const output = execFileSync('node', command, { encoding: 'utf8' });
  const { modules } = JSON.parse(output) as { modules: { projects: { packages: string[] }[] }[] };
  const packages = modules.flatMap(({ projects }) => projects.flatMap((project) => project.packages));
  expect(packages).toContain('ro.selvora.sendonce.SendOncePackage');
});

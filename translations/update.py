#!/usr/bin/env python3
"""Brings the translation files up to the programs' texts: update.py LUPDATE FORMS [--check]

With --check the files stay as they are, and texts that a language lacks are named.
"""
import shutil, subprocess, sys, tempfile
from pathlib import Path
from xml.etree import ElementTree

here = Path(__file__).resolve().parent
root = here.parent
lupdate, forms, check = sys.argv[1], sys.argv[2], '--check' in sys.argv
programs = {
    'glintmark': ['-I', root / 'src', root / 'src', forms],
    'hdr': ['-I', root / 'hdr/src', '-I', root / 'src', root / 'hdr/src', root / 'src/core', root / 'src/frame'],
}

def texts_without_translation(path):
    for context in ElementTree.parse(path).iter('context'):
        for message in context.iter('message'):
            translation = message.find('translation')
            if translation.get('type') == 'unfinished':
                yield f"{context.findtext('name')}: {message.findtext('source')}"

missing = 0
with tempfile.TemporaryDirectory() as copies:
    for program, sources in programs.items():
        for path in sorted(here.glob(program + '_*.ts')):
            if check:
                path = Path(shutil.copy(path, copies))
            plurals = ['-pluralonly'] if path.stem.endswith('_en') else []
            done = subprocess.run([lupdate, '-silent', '-no-obsolete', '-locations', 'none', *plurals, *sources, '-ts', path],
                                  stdout=subprocess.PIPE, stderr=subprocess.STDOUT, text=True)
            lost = [line for line in done.stdout.splitlines() if 'lacks Q_OBJECT' in line or 'without context' in line]
            if done.returncode or lost: # the program would look for such texts elsewhere
                sys.exit('\n'.join(lost) or done.stdout)
            for text in texts_without_translation(path):
                print(f'{path.stem} lacks {text}')
                missing += 1
sys.exit(1 if check and missing else 0)

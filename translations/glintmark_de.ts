<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="de" sourcelanguage="en">
<context>
    <name>ActionTable</name>
    <message>
        <source>Exposure Merge...</source>
        <translation>Belichtungen zusammenführen...</translation>
    </message>
    <message>
        <source>Single Raw Photo...</source>
        <translation>Einzelnes RAW-Foto...</translation>
    </message>
    <message>
        <source>Batch Merge...</source>
        <translation>Batch-Zusammenführung...</translation>
    </message>
    <message>
        <source>Apply Initial Settings</source>
        <translation>Anfangseinstellungen anwenden</translation>
    </message>
    <message>
        <source>Apply Default Settings</source>
        <translation>Standardeinstellungen anwenden</translation>
    </message>
    <message>
        <source>Reset All Settings</source>
        <translation>Alle Einstellungen zurücksetzen</translation>
    </message>
    <message>
        <source>Merge External Metadata</source>
        <translation>Externe Metadaten übernehmen</translation>
    </message>
    <message>
        <source>Save as RAW default...</source>
        <translation>Als RAW-Standard speichern...</translation>
    </message>
    <message>
        <source>Save as rendered default...</source>
        <translation>Als JPEG/TIFF-Standard speichern...</translation>
    </message>
    <message>
        <source>Save as camera default...</source>
        <translation>Als Kamerastandard speichern...</translation>
    </message>
    <message>
        <source>Stack</source>
        <translation>Stapeln</translation>
    </message>
    <message>
        <source>Unstack</source>
        <translation>Stapel auflösen</translation>
    </message>
    <message>
        <source>Roll/Unroll Stack</source>
        <translation>Stapel auf-/zuklappen</translation>
    </message>
    <message>
        <source>New Version from Current</source>
        <translation>Neue Version aus aktueller</translation>
    </message>
    <message>
        <source>New Version from Master</source>
        <translation>Neue Version aus Master</translation>
    </message>
    <message>
        <source>New Version from Import</source>
        <translation>Neue Version aus Import</translation>
    </message>
    <message>
        <source>New Version from Defaults</source>
        <translation>Neue Version aus Standard</translation>
    </message>
    <message>
        <source>Remove Version</source>
        <translation>Version entfernen</translation>
    </message>
    <message>
        <source>Rename Version</source>
        <translation>Version umbenennen</translation>
    </message>
    <message>
        <source>Show Master File Location</source>
        <translation>Ort der Masterdatei zeigen</translation>
    </message>
    <message>
        <source>0 Stars</source>
        <translation>0 Sterne</translation>
    </message>
    <message>
        <source>1 Star</source>
        <translation>1 Stern</translation>
    </message>
    <message>
        <source>2 Stars</source>
        <translation>2 Sterne</translation>
    </message>
    <message>
        <source>3 Stars</source>
        <translation>3 Sterne</translation>
    </message>
    <message>
        <source>4 Stars</source>
        <translation>4 Sterne</translation>
    </message>
    <message>
        <source>5 Stars</source>
        <translation>5 Sterne</translation>
    </message>
    <message>
        <source>No Label</source>
        <translation>Kein Etikett</translation>
    </message>
    <message>
        <source>Red Label</source>
        <translation>Rotes Etikett</translation>
    </message>
    <message>
        <source>Yellow Label</source>
        <translation>Gelbes Etikett</translation>
    </message>
    <message>
        <source>Green Label</source>
        <translation>Grünes Etikett</translation>
    </message>
    <message>
        <source>Blue Label</source>
        <translation>Blaues Etikett</translation>
    </message>
    <message>
        <source>Purple Label</source>
        <translation>Violettes Etikett</translation>
    </message>
    <message>
        <source>Flag as Pick</source>
        <translation>Als gewählt markieren</translation>
    </message>
    <message>
        <source>Flag as Reject</source>
        <translation>Als abgelehnt markieren</translation>
    </message>
    <message>
        <source>Clear Flag</source>
        <translation>Markierung entfernen</translation>
    </message>
    <message>
        <source>Magnifier</source>
        <translation>Lupe</translation>
    </message>
    <message>
        <source>History</source>
        <translation>Verlauf</translation>
    </message>
    <message>
        <source>EXIF Viewer</source>
        <translation>EXIF-Anzeige</translation>
    </message>
    <message>
        <source>Next Image</source>
        <translation>Nächstes Bild</translation>
    </message>
    <message>
        <source>Previous Image</source>
        <translation>Vorheriges Bild</translation>
    </message>
    <message>
        <source>New Catalog...</source>
        <translation>Neuer Katalog...</translation>
    </message>
    <message>
        <source>Open Catalog...</source>
        <translation>Katalog öffnen...</translation>
    </message>
    <message>
        <source>Close Catalog</source>
        <translation>Katalog schließen</translation>
    </message>
    <message>
        <source>Write standard XMP for entire catalog</source>
        <translation>Standard-XMP für ganzen Katalog schreiben</translation>
    </message>
    <message>
        <source>Write Glintmark XMP for entire catalog</source>
        <translation>Glintmark-XMP für ganzen Katalog schreiben</translation>
    </message>
    <message>
        <source>Pan</source>
        <translation>Verschieben</translation>
    </message>
    <message>
        <source>Click White</source>
        <translation>Weißpipette</translation>
    </message>
    <message>
        <source>Crop</source>
        <translation>Zuschneiden</translation>
    </message>
    <message>
        <source>Red Eye Removal</source>
        <translation>Rote Augen entfernen</translation>
    </message>
    <message>
        <source>Straightening</source>
        <translation>Begradigen</translation>
    </message>
    <message>
        <source>Redeye</source>
        <translation>Rote Augen</translation>
    </message>
    <message>
        <source>Circle Region</source>
        <translation>Kreisbereich</translation>
    </message>
    <message>
        <source>Polygon Region</source>
        <translation>Polygonbereich</translation>
    </message>
    <message>
        <source>Curve Region</source>
        <translation>Kurvenbereich</translation>
    </message>
    <message>
        <source>Brush Region</source>
        <translation>Pinselbereich</translation>
    </message>
    <message>
        <source>Open File...</source>
        <translation>Datei öffnen...</translation>
    </message>
    <message>
        <source>Recent Files</source>
        <translation>Zuletzt geöffnet</translation>
    </message>
    <message>
        <source>Download...</source>
        <translation>Herunterladen...</translation>
    </message>
    <message>
        <source>Import Photos from Folder...</source>
        <translation>Fotos aus Ordner importieren...</translation>
    </message>
    <message>
        <source>Import Selected Files...</source>
        <translation>Ausgewählte Dateien importieren...</translation>
    </message>
    <message>
        <source>Quick Import of Selected Files</source>
        <translation>Ausgewählte Dateien schnell importieren</translation>
    </message>
    <message>
        <source>Import Keywords...</source>
        <translation>Stichwörter importieren...</translation>
    </message>
    <message>
        <source>Toggle 1:1</source>
        <translation>1:1 ein/aus</translation>
    </message>
    <message>
        <source>Toggle Fit</source>
        <translation>Einpassen ein/aus</translation>
    </message>
    <message>
        <source>Zoom 1:1</source>
        <translation>Zoom 1:1</translation>
    </message>
    <message>
        <source>Zoom to Fit</source>
        <translation>Einpassen</translation>
    </message>
    <message>
        <source>Increase Zoom</source>
        <translation>Vergrößern</translation>
    </message>
    <message>
        <source>Decrease Zoom</source>
        <translation>Verkleinern</translation>
    </message>
    <message>
        <source>Increase Magnifier Zoom</source>
        <translation>Lupenzoom vergrößern</translation>
    </message>
    <message>
        <source>Decrease Magnifier Zoom</source>
        <translation>Lupenzoom verkleinern</translation>
    </message>
    <message>
        <source>Increase Magnifier Size</source>
        <translation>Lupe vergrößern</translation>
    </message>
    <message>
        <source>Decrease Magnifier Size</source>
        <translation>Lupe verkleinern</translation>
    </message>
    <message>
        <source>+1/10 Stop EV</source>
        <translation>+1/10 Blende</translation>
    </message>
    <message>
        <source>+1/2 Stop EV</source>
        <translation>+1/2 Blende</translation>
    </message>
    <message>
        <source>+1/3 Stop EV</source>
        <translation>+1/3 Blende</translation>
    </message>
    <message>
        <source>-1/10 Stop EV</source>
        <translation>-1/10 Blende</translation>
    </message>
    <message>
        <source>-1/2 Stop EV</source>
        <translation>-1/2 Blende</translation>
    </message>
    <message>
        <source>-1/3 Stop EV</source>
        <translation>-1/3 Blende</translation>
    </message>
    <message>
        <source>Reset to 0 EV</source>
        <translation>Auf 0 EV zurücksetzen</translation>
    </message>
    <message>
        <source>+1 Tint</source>
        <translation>+1 Tönung</translation>
    </message>
    <message>
        <source>-1 Tint</source>
        <translation>-1 Tönung</translation>
    </message>
    <message>
        <source>+50 Temp</source>
        <translation>+50 Temperatur</translation>
    </message>
    <message>
        <source>-50 Temp</source>
        <translation>-50 Temperatur</translation>
    </message>
    <message>
        <source>Reset White Balance</source>
        <translation>Weißabgleich zurücksetzen</translation>
    </message>
    <message>
        <source>Rotate CCW</source>
        <translation>Links drehen</translation>
    </message>
    <message>
        <source>Rotate CW</source>
        <translation>Rechts drehen</translation>
    </message>
    <message>
        <source>Rotate 0°</source>
        <translation>0° drehen</translation>
    </message>
    <message>
        <source>Rotate Left 90°</source>
        <translation>90° links drehen</translation>
    </message>
    <message>
        <source>Rotate 180°</source>
        <translation>180° drehen</translation>
    </message>
    <message>
        <source>Rotate Right 90°</source>
        <translation>90° rechts drehen</translation>
    </message>
    <message>
        <source>Write standard XMP files</source>
        <translation>Standard-XMP-Dateien schreiben</translation>
    </message>
    <message>
        <source>Write Glintmark XMP files</source>
        <translation>Glintmark-XMP-Dateien schreiben</translation>
    </message>
    <message>
        <source>Filter Panel</source>
        <translation>Filterleiste</translation>
    </message>
    <message>
        <source>Full Screen</source>
        <translation>Vollbild</translation>
    </message>
    <message>
        <source>Toggle Status Bar</source>
        <translation>Statusleiste ein/aus</translation>
    </message>
    <message>
        <source>Toggle Orientation</source>
        <translation>Ausrichtung umschalten</translation>
    </message>
    <message>
        <source>Image View</source>
        <translation>Bildansicht</translation>
    </message>
    <message>
        <source>Standard View</source>
        <translation>Standardansicht</translation>
    </message>
    <message>
        <source>Thumbnail View</source>
        <translation>Miniaturansicht</translation>
    </message>
    <message>
        <source>Black Point Tool</source>
        <translation>Schwarzpunkt-Werkzeug</translation>
    </message>
    <message>
        <source>Grey Point Tool</source>
        <translation>Graupunkt-Werkzeug</translation>
    </message>
    <message>
        <source>White Point Tool</source>
        <translation>Weißpunkt-Werkzeug</translation>
    </message>
    <message>
        <source>Export Files</source>
        <translation>Dateien exportieren</translation>
    </message>
    <message>
        <source>Make a Copy</source>
        <translation>Kopie erstellen</translation>
    </message>
    <message>
        <source>Create a Web Gallery</source>
        <translation>Webgalerie erstellen</translation>
    </message>
    <message>
        <source>New Batch Preset</source>
        <translation>Neue Batch-Vorgabe</translation>
    </message>
    <message>
        <source>&amp;Copy Image Settings</source>
        <translation>Bildeinstellungen &amp;kopieren</translation>
    </message>
    <message>
        <source>&amp;Copy Selective Image Settings</source>
        <translation>Bildeinstellungen &amp;selektiv kopieren</translation>
    </message>
    <message>
        <source>&amp;Paste Image Settings</source>
        <translation>Bildeinstellungen &amp;einfügen</translation>
    </message>
    <message>
        <source>&amp;Paste to Active Version</source>
        <translation>In &amp;aktive Version einfügen</translation>
    </message>
    <message>
        <source>Select All</source>
        <translation>Alles auswählen</translation>
    </message>
    <message>
        <source>Deselect All</source>
        <translation>Auswahl aufheben</translation>
    </message>
    <message>
        <source>&amp;Rebuild Previews</source>
        <translation>&amp;Vorschauen neu erstellen</translation>
    </message>
    <message>
        <source>&amp;About Glintmark 2...</source>
        <translation>&amp;Über Glintmark 2...</translation>
    </message>
    <message>
        <source>&amp;Check for Updates...</source>
        <translation>Nach &amp;Updates suchen...</translation>
    </message>
    <message>
        <source>System Info...</source>
        <translation>Systeminfo...</translation>
    </message>
    <message>
        <source>Glintmark 2 Help</source>
        <translation>Hilfe zu Glintmark 2</translation>
    </message>
    <message>
        <source>Glintmark 2 Learning Center</source>
        <translation>Lernzentrum von Glintmark 2</translation>
    </message>
    <message>
        <source>Slideshow...</source>
        <translation>Diashow...</translation>
    </message>
    <message>
        <source>Toggle Multi-Image View</source>
        <translation>Mehrbildansicht ein/aus</translation>
    </message>
    <message>
        <source>Lock Position and Zoom</source>
        <translation>Position und Zoom koppeln</translation>
    </message>
    <message>
        <source>New Library Folder...</source>
        <translation>Neuer Bibliotheksordner...</translation>
    </message>
    <message>
        <source>Exit</source>
        <translation>Beenden</translation>
    </message>
    <message>
        <source>Preferences...</source>
        <translation>Voreinstellungen...</translation>
    </message>
    <message>
        <source>Toggle Left Panel</source>
        <translation>Linkes Bedienfeld ein/aus</translation>
    </message>
    <message>
        <source>Toggle Right Panel</source>
        <translation>Rechtes Bedienfeld ein/aus</translation>
    </message>
    <message>
        <source>Toggle Both Left and Right Panel</source>
        <translation>Beide Bedienfelder ein/aus</translation>
    </message>
    <message>
        <source>Install Plugin...</source>
        <translation>Plug-in installieren...</translation>
    </message>
    <message>
        <source>Toggle Soft Proofing</source>
        <translation>Softproof ein/aus</translation>
    </message>
    <message>
        <source>Print...</source>
        <translation>Drucken...</translation>
    </message>
    <message>
        <source>Refresh File System</source>
        <translation>Dateisystem aktualisieren</translation>
    </message>
    <message>
        <source>Show/Hide Floating Tools Panel</source>
        <translation>Abgelöste Werkzeuge ein-/ausblenden</translation>
    </message>
    <message>
        <source>Pan Override</source>
        <translation>Vorübergehend verschieben</translation>
    </message>
    <message>
        <source>Maintain Zoom When Switching Images</source>
        <translation>Zoom beim Bildwechsel beibehalten</translation>
    </message>
    <message>
        <source>Toggle Clipping Warning</source>
        <translation>Clipping-Warnung ein/aus</translation>
    </message>
    <message>
        <source>Float Tools Panel</source>
        <translation>Werkzeuge ablösen</translation>
    </message>
    <message>
        <source>Dock Tools Panel</source>
        <translation>Werkzeuge andocken</translation>
    </message>
    <message>
        <source>Black Point tool. Click the image to set the black point.</source>
        <translation>Schwarzpunkt-Werkzeug. Klicken Sie ins Bild, um den Schwarzpunkt zu setzen.</translation>
    </message>
    <message>
        <source>Grey Point tool. Click the image to set the grey point.</source>
        <translation>Graupunkt-Werkzeug. Klicken Sie ins Bild, um den Graupunkt zu setzen.</translation>
    </message>
    <message>
        <source>White Point tool. Click the image to set the white point.</source>
        <translation>Weißpunkt-Werkzeug. Klicken Sie ins Bild, um den Weißpunkt zu setzen.</translation>
    </message>
    <message>
        <source>Import selected files using the last import settings.</source>
        <translation>Ausgewählte Dateien mit den letzten Importeinstellungen importieren.</translation>
    </message>
    <message>
        <source>Online resource to learn about RAW Workflow and how to get the most out of your digital images with Glintmark.</source>
        <translation>Kurse im Internet über die Arbeit mit RAW-Dateien und darüber, wie Sie mit Glintmark das Beste aus Ihren Bildern machen.</translation>
    </message>
    <message>
        <source>Straightening. Draw a line along the horizon or an upright edge.</source>
        <translation>Begradigen. Ziehen Sie eine Linie am Horizont oder an einer senkrechten Kante entlang.</translation>
    </message>
</context>
<context>
    <name>ApplyInitialSettingsCommand</name>
    <message>
        <source>Apply initial settings</source>
        <translation>Anfangseinstellungen anwenden</translation>
    </message>
</context>
<context>
    <name>ApplyPresetCmd</name>
    <message>
        <source>Apply Preset: </source>
        <translation>Vorgabe anwenden: </translation>
    </message>
    <message>
        <source>Applied Preset: </source>
        <translation>Vorgabe angewendet: </translation>
    </message>
</context>
<context>
    <name>ArgyllCameraProfiler</name>
    <message>
        <source>The Argyll ref folder has no file &quot;%1&quot;.</source>
        <translation>Im ref-Ordner von Argyll fehlt die Datei „%1“.</translation>
    </message>
    <message>
        <source>Error saving profile image.</source>
        <translation>Das Profilbild kann nicht gespeichert werden.</translation>
    </message>
    <message>
        <source>%1 can&apos;t be started.</source>
        <translation>%1 kann nicht gestartet werden.</translation>
    </message>
    <message>
        <source>Error running %1: %2</source>
        <translation>Fehler in %1: %2</translation>
    </message>
    <message>
        <source>%1 didn&apos;t create a file.</source>
        <translation>%1 hat keine Datei erzeugt.</translation>
    </message>
</context>
<context>
    <name>AutoCorrection</name>
    <message>
        <source>Auto Correction</source>
        <translation>Autokorrektur</translation>
    </message>
    <message>
        <source>Correct Automatically</source>
        <translation>Automatisch korrigieren</translation>
    </message>
    <message>
        <source>Tint</source>
        <translation>Tönung</translation>
    </message>
    <message>
        <source>Off</source>
        <translation>Aus</translation>
    </message>
    <message>
        <source>Min</source>
        <translation>Min</translation>
    </message>
    <message>
        <source>Max</source>
        <translation>Max</translation>
    </message>
</context>
<context>
    <name>AutoCorrectionDialog</name>
    <message>
        <source>Tint</source>
        <translation>Tönung</translation>
    </message>
    <message>
        <source>Configure Auto Correction</source>
        <translation>Autokorrektur einstellen</translation>
    </message>
    <message>
        <source>Tint Max</source>
        <translation>Tönung max.</translation>
    </message>
    <message>
        <source>Tint Min</source>
        <translation>Tönung min.</translation>
    </message>
    <message>
        <source>Make colors neutral that should be grey</source>
        <translation>Farben neutral machen, die grau sein sollten</translation>
    </message>
</context>
<context>
    <name>BSplashScreen</name>
    <message>
        <source>Version: %1 x64</source>
        <translation>Version: %1 x64</translation>
    </message>
</context>
<context>
    <name>BToolBoxTabBar</name>
    <message>
        <source>Pinned</source>
        <translation>Angeheftet</translation>
    </message>
</context>
<context>
    <name>BUndoCommand</name>
    <message numerus="yes">
        <source>%1: %n photos</source>
        <translation>
            <numerusform>%1: %n Foto</numerusform>
            <numerusform>%1: %n Fotos</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>BUndoData</name>
    <message>
        <source>Unable to move or rename file.</source>
        <translation>Die Datei kann nicht verschoben oder umbenannt werden.</translation>
    </message>
    <message>
        <source>Cannot Rename or Move the following file:
From: %1
  To: %2</source>
        <translation>Die folgende Datei kann nicht umbenannt oder verschoben werden:
Von: %1
Nach: %2</translation>
    </message>
    <message>
        <source>That name is too long for the disk.</source>
        <translation>Dieser Name ist zu lang für den Datenträger.</translation>
    </message>
    <message>
        <source>Other Photos in Their Place</source>
        <translation>Andere Fotos an ihrer Stelle</translation>
    </message>
    <message>
        <source>Another disk may be in the place of the one with these photos: it has other photos with the same names. Those files stay as they are.
%1</source>
        <translation>Vielleicht ist ein anderer Datenträger an der Stelle dessen, der diese Fotos enthält: Er hat andere Fotos mit denselben Namen. Diese Dateien bleiben unverändert.
%1</translation>
    </message>
    <message>
        <source>The disk knows no such names.</source>
        <translation>Der Datenträger kennt keine solchen Namen.</translation>
    </message>
    <message>
        <source>A program is still writing to it.</source>
        <translation>Ein Programm schreibt noch hinein.</translation>
    </message>
    <message>
        <source>Another one has the same name but for capitals, which are all one to the disk.</source>
        <translation>Ein anderer Name unterscheidet sich nur in der Großschreibung, und die ist dem Datenträger gleich.</translation>
    </message>
    <message>
        <source>There isn&apos;t enough room on the disk.</source>
        <translation>Auf dem Datenträger ist nicht genug Platz.</translation>
    </message>
</context>
<context>
    <name>BUndoStack</name>
    <message>
        <source>Undo: </source>
        <translation>Rückgängig: </translation>
    </message>
    <message>
        <source> Failed</source>
        <translation> fehlgeschlagen</translation>
    </message>
    <message>
        <source>Undo</source>
        <translation>Rückgängig</translation>
    </message>
    <message>
        <source>Redo</source>
        <translation>Wiederholen</translation>
    </message>
    <message>
        <source>%1 %2</source>
        <comment>&quot;Undo&quot; or &quot;Redo&quot;, and the step</comment>
        <translation>%1: %2</translation>
    </message>
</context>
<context>
    <name>BatchControllerAsset</name>
    <message>
        <source>The disk with %1 is full. The batch is paused. Free some space there, then resume it.</source>
        <translation>Der Datenträger mit %1 ist voll. Der Batch pausiert, bis Sie dort Platz geschaffen haben und ihn fortsetzen.</translation>
    </message>
    <message>
        <source>The disk with %1 isn&apos;t connected. The batch continues automatically when the disk is back.</source>
        <translation>Der Datenträger mit %1 ist nicht verbunden. Der Batch läuft von selbst weiter, sobald der Datenträger wieder da ist.</translation>
    </message>
    <message>
        <source>The folder %1 isn&apos;t there any more. The batch continues automatically when its disk is connected, or the folder has its name back.</source>
        <translation>Der Ordner %1 ist nicht mehr da. Der Batch läuft von selbst weiter, sobald der Datenträger angeschlossen ist oder der Ordner wieder seinen Namen hat.</translation>
    </message>
</context>
<context>
    <name>BatchConvertDialog</name>
    <message>
        <source>Batch Convert</source>
        <translation>Batch-Konvertierung</translation>
    </message>
    <message>
        <source>There are no batches in the job list.</source>
        <translation>Die Jobliste enthält keine Batches.</translation>
    </message>
    <message>
        <source>Include subfolders</source>
        <translation>Unterordner einbeziehen</translation>
    </message>
    <message>
        <source>Convert</source>
        <translation>Konvertieren</translation>
    </message>
    <message>
        <source>Batch</source>
        <translation>Batch</translation>
    </message>
    <message>
        <source>Folder</source>
        <translation>Ordner</translation>
    </message>
</context>
<context>
    <name>BatchKind</name>
    <message>
        <source>Batch Output</source>
        <translation>Batch-Ausgabe</translation>
    </message>
    <message>
        <source>Export selected files with this batch export preset?</source>
        <translation>Ausgewählte Dateien mit dieser Batch-Exportvorgabe exportieren?</translation>
    </message>
    <message>
        <source>Export</source>
        <translation>Exportieren</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Abbrechen</translation>
    </message>
    <message>
        <source>The batch could not be deleted because it contains items.</source>
        <translation>Der Batch konnte nicht gelöscht werden, weil er noch Elemente enthält.</translation>
    </message>
    <message>
        <source>Are you sure you want to delete this batch?</source>
        <translation>Möchten Sie diesen Batch wirklich löschen?</translation>
    </message>
    <message>
        <source>No photos are selected.</source>
        <translation>Es sind keine Fotos ausgewählt.</translation>
    </message>
</context>
<context>
    <name>BatchQueue</name>
    <message>
        <source>Paused</source>
        <translation>Pausiert</translation>
    </message>
    <message>
        <source>Export</source>
        <translation>Exportieren</translation>
    </message>
    <message>
        <source>Make a Copy</source>
        <translation>Kopie erstellen</translation>
    </message>
    <message>
        <source>Create Web Gallery</source>
        <translation>Webgalerie erstellen</translation>
    </message>
    <message>
        <source>Import</source>
        <translation>Importieren</translation>
    </message>
    <message>
        <source>The batch %1 that should receive the photos does not exist. The photos were only imported.</source>
        <translation>Den Batch %1, der die Fotos aufnehmen soll, gibt es nicht. Die Fotos wurden nur importiert.</translation>
    </message>
    <message>
        <source>These presets no longer exist:

%1

Do you want to continue without them?</source>
        <translation>Diese Vorgaben gibt es nicht mehr:

%1

Möchten Sie ohne sie fortfahren?</translation>
    </message>
    <message>
        <source>Select a destination</source>
        <translation>Ziel auswählen</translation>
    </message>
    <message>
        <source>Which catalog should the copies be imported into?</source>
        <translation>In welchen Katalog sollen die Kopien importiert werden?</translation>
    </message>
    <message>
        <source>%1 s left</source>
        <translation>noch %1 s</translation>
    </message>
    <message>
        <source>%1 min left</source>
        <translation>noch %1 min</translation>
    </message>
    <message>
        <source>The batch was not processed.</source>
        <translation>Der Batch wurde nicht verarbeitet.</translation>
    </message>
    <message>
        <source>Please enter a job name.</source>
        <translation>Bitte geben Sie einen Jobnamen ein.</translation>
    </message>
    <message>
        <source>Please choose a destination.</source>
        <translation>Bitte wählen Sie ein Ziel.</translation>
    </message>
    <message>
        <source>Please choose a library.</source>
        <translation>Bitte wählen Sie eine Bibliothek.</translation>
    </message>
    <message>
        <source>The batch %1 can&apos;t be used: it isn&apos;t a batch file.</source>
        <translation>Der Batch %1 kann nicht verwendet werden: Die Datei ist keine Batch-Datei.</translation>
    </message>
    <message>
        <source>The batch %1 can&apos;t be used: it was written by a newer version of the program.</source>
        <translation>Der Batch %1 kann nicht verwendet werden: Eine neuere Programmversion hat ihn geschrieben.</translation>
    </message>
    <message>
        <source>This batch moves photos that are in a catalog: %1. The catalog will no longer find them. Do you want to move them?</source>
        <translation>Dieser Batch verschiebt Fotos, die in einem Katalog sind: %1. Dort werden sie fehlen. Möchten Sie sie verschieben?</translation>
    </message>
    <message>
        <source>Photos saved under another name, because an older file already has theirs: %1.</source>
        <translation>Fotos, die einen anderen Namen bekamen, weil eine ältere Datei ihren schon hat: %1.</translation>
    </message>
    <message>
        <source>Photos saved under another name, because an older file already has theirs: %1. To replace those files, turn on &quot;Replace existing files&quot;.</source>
        <translation>Fotos, die einen anderen Namen bekamen, weil eine ältere Datei ihren schon hat: %1. Um diese Dateien zu ersetzen, schalten Sie „Vorhandene Dateien ersetzen“ ein.</translation>
    </message>
    <message>
        <source>Complete: %1 of %2. Some files of these photos could not be created:</source>
        <translation>Abgeschlossen: %1 von %2. Nicht alle Dateien dieser Fotos konnten erstellt werden:</translation>
    </message>
    <message>
        <source>Batch %1 cancelled. Complete: %2.</source>
        <translation>Batch %1 abgebrochen. Abgeschlossen: %2.</translation>
    </message>
    <message numerus="yes">
        <source>Batch %1 complete: %n items.</source>
        <translation>
            <numerusform>Batch %1 fertig: %n Element.</numerusform>
            <numerusform>Batch %1 fertig: %n Elemente.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Batch %1 complete: %n items in %2.  %3 seconds per image.</source>
        <translation>
            <numerusform>Batch %1 fertig: %n Element in %2.  %3 Sekunden pro Bild.</numerusform>
            <numerusform>Batch %1 fertig: %n Elemente in %2.  %3 Sekunden pro Bild.</numerusform>
        </translation>
    </message>
    <message>
        <source>Already there, and not copied again: %1.</source>
        <translation>Schon vorhanden und nicht noch einmal kopiert: %1.</translation>
    </message>
    <message>
        <source>Folder: %1</source>
        <translation>Ordner: %1</translation>
    </message>
    <message>
        <source>h:mm:ss &apos;hours&apos;</source>
        <translation>h:mm:ss &apos;Stunden&apos;</translation>
    </message>
    <message>
        <source>m:ss &apos;minutes&apos;</source>
        <translation>m:ss &apos;min&apos;</translation>
    </message>
    <message>
        <source>s.zzz &apos;seconds&apos;</source>
        <translation>s,zzz &apos;Sekunden&apos;</translation>
    </message>
</context>
<context>
    <name>BlackAndWhite</name>
    <message>
        <source>Black and White</source>
        <translation>Schwarzweiß</translation>
    </message>
    <message>
        <source>Off</source>
        <translation>Aus</translation>
    </message>
    <message>
        <source>Neutral</source>
        <translation>Neutral</translation>
    </message>
    <message>
        <source>Yellow Filter</source>
        <translation>Gelbfilter</translation>
    </message>
    <message>
        <source>Red Filter</source>
        <translation>Rotfilter</translation>
    </message>
    <message>
        <source>Green Filter</source>
        <translation>Grünfilter</translation>
    </message>
    <message>
        <source>Blue Filter</source>
        <translation>Blaufilter</translation>
    </message>
    <message>
        <source>Negative</source>
        <translation>Negativ</translation>
    </message>
</context>
<context>
    <name>BookmarkCommand</name>
    <message>
        <source>New Favorite &apos;%1&apos;</source>
        <translation>Neuer Favorit „%1“</translation>
    </message>
    <message>
        <source>Remove Favorite &apos;%1&apos;</source>
        <translation>Favorit „%1“ entfernen</translation>
    </message>
</context>
<context>
    <name>BrowseItem</name>
    <message>
        <source>Unrated</source>
        <translation>Unbewertet</translation>
    </message>
    <message>
        <source>Rejected</source>
        <translation>Abgelehnt</translation>
    </message>
    <message>
        <source>Zero Stars</source>
        <translation>Null Sterne</translation>
    </message>
    <message>
        <source>%1 Star</source>
        <translation>%1 Stern</translation>
    </message>
    <message>
        <source>%1 Stars</source>
        <translation>%1 Sterne</translation>
    </message>
    <message>
        <source>None</source>
        <translation>Ohne</translation>
    </message>
    <message>
        <source>Flag as Pick</source>
        <translation>Als gewählt markieren</translation>
    </message>
    <message>
        <source>Flag as Reject</source>
        <translation>Als abgelehnt markieren</translation>
    </message>
    <message>
        <source>No Flag</source>
        <translation>Keine Markierung</translation>
    </message>
    <message>
        <source>Label: %1</source>
        <translation>Etikett: %1</translation>
    </message>
    <message>
        <source>Date: </source>
        <translation>Datum: </translation>
    </message>
    <message>
        <source>Keywords:</source>
        <translation>Stichwörter:</translation>
    </message>
    <message>
        <source>Unknown</source>
        <translation>Unbekannt</translation>
    </message>
    <message>
        <source>%1 %2 %3</source>
        <comment>month, day, year</comment>
        <translation>%2. %1 %3</translation>
    </message>
    <message>
        <source>%1 %2</source>
        <comment>month, year</comment>
        <translation>%1 %2</translation>
    </message>
</context>
<context>
    <name>BrowseMetaWidget</name>
    <message>
        <source>Metadata Browser</source>
        <translation>Metadaten-Browser</translation>
    </message>
    <message>
        <source>Link to Catalogs</source>
        <translation>Mit Katalogen verknüpfen</translation>
    </message>
    <message>
        <source>Refine</source>
        <translation>Eingrenzen</translation>
    </message>
    <message>
        <source>Limit Counts to Selected Catalog Folders</source>
        <translation>Nur ausgewählte Katalogordner zählen</translation>
    </message>
    <message>
        <source>Lock the Current Categories as a Filter</source>
        <translation>Aktuelle Kategorien als Filter festhalten</translation>
    </message>
    <message>
        <source> AND %1</source>
        <translation> UND %1</translation>
    </message>
    <message>
        <source>Remove %1</source>
        <translation>%1 entfernen</translation>
    </message>
</context>
<context>
    <name>BrushContextView</name>
    <message>
        <source>Color</source>
        <translation>Farbe</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>Größe</translation>
    </message>
    <message>
        <source>Intensity</source>
        <translation>Intensität</translation>
    </message>
    <message>
        <source>Show Strokes</source>
        <translation>Striche zeigen</translation>
    </message>
    <message>
        <source>Normal Brush</source>
        <translation>Normaler Pinsel</translation>
    </message>
    <message>
        <source>Eraser Brush</source>
        <translation>Radierpinsel</translation>
    </message>
    <message>
        <source>Display color for brush strokes.</source>
        <translation>Anzeigefarbe der Pinselstriche.</translation>
    </message>
</context>
<context>
    <name>BulkSettingsChangedCmd</name>
    <message>
        <source>One of the catalogs can&apos;t be written to. Its photos are unchanged.</source>
        <translation>Einer der Kataloge kann nicht beschrieben werden. Seine Fotos sind unverändert.</translation>
    </message>
</context>
<context>
    <name>CBrushRegionItem</name>
    <message>
        <source>Erase</source>
        <translation>Radieren</translation>
    </message>
    <message>
        <source>Paint</source>
        <translation>Malen</translation>
    </message>
</context>
<context>
    <name>CDateTimePropertyCell</name>
    <message>
        <source>&quot;%1&quot; can&apos;t be read as a date. Please enter it like this: %2</source>
        <translation>„%1“ ist kein lesbares Datum. Bitte geben Sie es so ein: %2</translation>
    </message>
    <message>
        <source>Date and Time are not set</source>
        <translation>Datum und Uhrzeit sind nicht gesetzt</translation>
    </message>
</context>
<context>
    <name>CEHandler</name>
    <message>
        <source>Disk full:</source>
        <translation>Datenträger voll:</translation>
    </message>
    <message>
        <source>Please free some disk space and click &quot;OK&quot;</source>
        <translation>Bitte geben Sie Speicherplatz frei und klicken Sie auf „OK“</translation>
    </message>
    <message>
        <source>Disk Full</source>
        <translation>Datenträger voll</translation>
    </message>
</context>
<context>
    <name>CExifDialog</name>
    <message>
        <source>Metadata</source>
        <translation>Metadaten</translation>
    </message>
</context>
<context>
    <name>CExifWidget</name>
    <message>
        <source>Metadata Updated</source>
        <translation>Metadaten aktualisiert</translation>
    </message>
</context>
<context>
    <name>CFileOpener</name>
    <message>
        <source>%1: The file doesn&apos;t exist.</source>
        <translation>%1: Diese Datei gibt es nicht.</translation>
    </message>
    <message>
        <source>%1: Glintmark can&apos;t read this type of photo.</source>
        <translation>%1: Diese Art von Foto kann Glintmark nicht lesen.</translation>
    </message>
    <message>
        <source>%1: The file can&apos;t be read.</source>
        <translation>%1: Die Datei kann nicht gelesen werden.</translation>
    </message>
    <message>
        <source>%1: A folder can&apos;t be opened together with other files.</source>
        <translation>%1: Ein Ordner kann nur allein geöffnet werden.</translation>
    </message>
</context>
<context>
    <name>CFloatingTool</name>
    <message>
        <source>Revert to default position</source>
        <translation>Zurück zur Standardposition</translation>
    </message>
</context>
<context>
    <name>CHudTitleBar</name>
    <message>
        <source>Close</source>
        <translation>Schließen</translation>
    </message>
</context>
<context>
    <name>CImageCountWidget</name>
    <message>
        <source>%1 image(s)</source>
        <translation>%1 Bild(er)</translation>
    </message>
    <message>
        <source>, %1 can&apos;t be read</source>
        <translation>, %1 nicht lesbar</translation>
    </message>
</context>
<context>
    <name>CIptcDataManagerWidget</name>
    <message>
        <source>Metadata Set Manager</source>
        <translation>Metadatensätze verwalten</translation>
    </message>
    <message>
        <source>Add a new Set</source>
        <translation>Neuen Satz hinzufügen</translation>
    </message>
    <message>
        <source>Remove selected items</source>
        <translation>Ausgewählte Elemente entfernen</translation>
    </message>
</context>
<context>
    <name>CIptcDataModel</name>
    <message>
        <source>Metadata</source>
        <translation>Metadaten</translation>
    </message>
</context>
<context>
    <name>CIptcDataSetController</name>
    <message>
        <source>Default</source>
        <translation>Standard</translation>
    </message>
    <message>
        <source>Small</source>
        <translation>Klein</translation>
    </message>
</context>
<context>
    <name>CIptcDataSetModel</name>
    <message>
        <source>Metadata Sets</source>
        <translation>Metadatensätze</translation>
    </message>
    <message>
        <source>add Iptc Data sets</source>
        <translation>IPTC-Datensätze hinzufügen</translation>
    </message>
    <message>
        <source>add Iptc Data set</source>
        <translation>IPTC-Datensatz hinzufügen</translation>
    </message>
    <message>
        <source>add IptcData to set</source>
        <translation>IPTC-Daten zum Satz hinzufügen</translation>
    </message>
    <message>
        <source>move IptcData sets</source>
        <translation>IPTC-Datensätze verschieben</translation>
    </message>
    <message>
        <source>move IptcData set</source>
        <translation>IPTC-Datensatz verschieben</translation>
    </message>
    <message>
        <source>rename set</source>
        <translation>Satz umbenennen</translation>
    </message>
    <message>
        <source>remove Iptc Data sets</source>
        <translation>IPTC-Datensätze entfernen</translation>
    </message>
</context>
<context>
    <name>CKeywordAddCmd</name>
    <message>
        <source>add keywords</source>
        <translation>Stichwörter hinzufügen</translation>
    </message>
    <message>
        <source>add keyword</source>
        <translation>Stichwort hinzufügen</translation>
    </message>
</context>
<context>
    <name>CKeywordManager</name>
    <message>
        <source>Remove Keywords</source>
        <translation>Stichwörter entfernen</translation>
    </message>
    <message>
        <source>Add Keywords</source>
        <translation>Stichwörter hinzufügen</translation>
    </message>
</context>
<context>
    <name>CKeywordManagerWidget</name>
    <message>
        <source>Keyword Manager</source>
        <translation>Stichwortverwaltung</translation>
    </message>
    <message>
        <source>Add Keyword</source>
        <translation>Stichwort hinzufügen</translation>
    </message>
    <message>
        <source>Add Child Keyword</source>
        <translation>Unterstichwort hinzufügen</translation>
    </message>
    <message>
        <source>Delete Keyword</source>
        <translation>Stichwort löschen</translation>
    </message>
    <message>
        <source>Add Set</source>
        <translation>Satz hinzufügen</translation>
    </message>
    <message>
        <source>Remove Set</source>
        <translation>Satz entfernen</translation>
    </message>
    <message>
        <source>Export...</source>
        <translation>Exportieren...</translation>
    </message>
    <message>
        <source>Save Glintmark 2 Keywords</source>
        <translation>Stichwörter von Glintmark 2 speichern</translation>
    </message>
    <message>
        <source>The keywords could not be exported: %1</source>
        <translation>Die Stichwörter konnten nicht exportiert werden: %1</translation>
    </message>
    <message>
        <source>This is your own list, for keywords with a shortcut and for keyword sets. The keywords of your photos don&apos;t depend on it.</source>
        <translation>Dies ist Ihre eigene Liste für Stichwörter mit Tastenkürzel und für Stichwortsätze. Die Stichwörter Ihrer Fotos hängen nicht davon ab.</translation>
    </message>
</context>
<context>
    <name>CKeywordModel</name>
    <message>
        <source>New Keyword</source>
        <translation>Neues Stichwort</translation>
    </message>
    <message>
        <source>The keyword &quot;%1&quot; already exists.</source>
        <translation>Es gibt bereits ein Stichwort „%1“.</translation>
    </message>
    <message>
        <source>rename keyword</source>
        <translation>Stichwort umbenennen</translation>
    </message>
    <message>
        <source>keyword private state</source>
        <translation>Stichwort privat/öffentlich</translation>
    </message>
    <message>
        <source>keyword shortcut</source>
        <translation>Stichwort-Tastenkürzel</translation>
    </message>
    <message>
        <source>Keywords</source>
        <translation>Stichwörter</translation>
    </message>
    <message>
        <source>Shortcut</source>
        <translation>Tastenkürzel</translation>
    </message>
    <message>
        <source>Private</source>
        <translation>Privat</translation>
    </message>
    <message>
        <source>Sets</source>
        <translation>Sätze</translation>
    </message>
</context>
<context>
    <name>CKeywordMoveCmd</name>
    <message>
        <source>move keywords</source>
        <translation>Stichwörter verschieben</translation>
    </message>
    <message>
        <source>move keyword</source>
        <translation>Stichwort verschieben</translation>
    </message>
</context>
<context>
    <name>CKeywordRemoveCmd</name>
    <message>
        <source>remove keywords</source>
        <translation>Stichwörter entfernen</translation>
    </message>
    <message>
        <source>remove keyword</source>
        <translation>Stichwort entfernen</translation>
    </message>
</context>
<context>
    <name>CKeywordSetModel</name>
    <message>
        <source>add keyword sets</source>
        <translation>Stichwortsätze hinzufügen</translation>
    </message>
    <message>
        <source>add keyword set</source>
        <translation>Stichwortsatz hinzufügen</translation>
    </message>
    <message>
        <source>add keywords to set</source>
        <translation>Stichwörter zum Satz hinzufügen</translation>
    </message>
    <message>
        <source>add keyword to set</source>
        <translation>Stichwort zum Satz hinzufügen</translation>
    </message>
    <message>
        <source>move keyword sets</source>
        <translation>Stichwortsätze verschieben</translation>
    </message>
    <message>
        <source>move keyword set</source>
        <translation>Stichwortsatz verschieben</translation>
    </message>
    <message>
        <source>rename set</source>
        <translation>Satz umbenennen</translation>
    </message>
    <message>
        <source>Set shortcut</source>
        <translation>Tastenkürzel festlegen</translation>
    </message>
    <message>
        <source>remove keyword sets</source>
        <translation>Stichwortsätze entfernen</translation>
    </message>
    <message>
        <source>Sets/Keywords</source>
        <translation>Sätze/Stichwörter</translation>
    </message>
    <message>
        <source>Shortcut</source>
        <translation>Tastenkürzel</translation>
    </message>
</context>
<context>
    <name>CKeywordSetsWidget</name>
    <message>
        <source>Manage...</source>
        <translation>Verwalten...</translation>
    </message>
    <message>
        <source>For keywords that you often need: a click on one gives it to the selected photos. To make a set of them, click Manage...</source>
        <translation>Für Stichwörter, die Sie oft brauchen: Ein Klick gibt sie den ausgewählten Fotos. Um einen Satz davon anzulegen, klicken Sie auf „Verwalten...“.</translation>
    </message>
</context>
<context>
    <name>CKeywordsController</name>
    <message>
        <source>there are no keywords in it</source>
        <translation>es sind keine Stichwörter darin</translation>
    </message>
    <message>
        <source>nested too deeply</source>
        <translation>zu tief verschachtelt</translation>
    </message>
</context>
<context>
    <name>CLManager</name>
    <message>
        <source>No OpenCL platforms available</source>
        <translation>Keine OpenCL-Plattformen verfügbar</translation>
    </message>
    <message>
        <source>Could not locate any OpenCL devices</source>
        <translation>Keine OpenCL-Geräte gefunden</translation>
    </message>
</context>
<context>
    <name>CLSettingsWidget</name>
    <message>
        <source>Use OpenCL</source>
        <translation>OpenCL verwenden</translation>
    </message>
    <message>
        <source>Hardware Acceleration</source>
        <translation>Hardwarebeschleunigung</translation>
    </message>
    <message>
        <source>Use OpenCL to access graphics card computing resources (GPU).  Often this boosts the application&apos;s processing speed.  If you have a compatible graphics card installed, it is displayed below.&lt;br&gt;&lt;br&gt;&lt;b&gt;Important:&lt;/b&gt; You must install the latest driver for your graphics card from the manufacturer&apos;s website to use OpenCL.</source>
        <translation>Mit OpenCL die Rechenleistung der Grafikkarte (GPU) nutzen.  Das macht die Verarbeitung oft schneller.  Ist eine kompatible Grafikkarte eingebaut, wird sie unten angezeigt.&lt;br&gt;&lt;br&gt;&lt;b&gt;Wichtig:&lt;/b&gt; Für OpenCL müssen Sie den neuesten Treiber Ihrer Grafikkarte von der Website des Herstellers installieren.</translation>
    </message>
    <message>
        <source>OpenCL is disabled because no supported GPUs were detected.  Verify that the proper drivers are installed.</source>
        <translation>OpenCL ist ausgeschaltet, weil keine unterstützte GPU gefunden wurde.  Prüfen Sie, ob die richtigen Treiber installiert sind.</translation>
    </message>
    <message>
        <source>Platform</source>
        <translation>Plattform</translation>
    </message>
    <message>
        <source>Graphics Cards</source>
        <translation>Grafikkarten</translation>
    </message>
    <message>
        <source>Minimum - for fast CPUs with low-end GPUs</source>
        <translation>Minimal - für schnelle CPUs mit einfachen GPUs</translation>
    </message>
    <message>
        <source>Low - for systems with lower processing capabilities</source>
        <translation>Niedrig - für Systeme mit geringerer Leistung</translation>
    </message>
    <message>
        <source>Standard - for average systems</source>
        <translation>Standard - für durchschnittliche Systeme</translation>
    </message>
    <message>
        <source>High - for high-performance systems</source>
        <translation>Hoch - für leistungsstarke Systeme</translation>
    </message>
    <message>
        <source>OpenCL Utilization:</source>
        <translation>OpenCL-Nutzung:</translation>
    </message>
    <message>
        <source>Speed test</source>
        <translation>Geschwindigkeitstest</translation>
    </message>
    <message>
        <source>You can find the best OpenCL Utilization setting for your system by running a speed test. To run the test, choose the setting you want, restart the application, and select a batch of 20-30 typical RAW images. In the Standard View, run one of the output options and make note of the processing time that displays above the Glintmark 2 toolbar when the processing is complete. Run the test with different OpenCL Utilization settings, including turning OpenCL off, and compare the results for the fastest time.</source>
        <translation>Die beste Einstellung der OpenCL-Nutzung für Ihr System finden Sie mit einem Geschwindigkeitstest. Wählen Sie dazu die gewünschte Einstellung, starten Sie das Programm neu und wählen Sie 20 bis 30 typische RAW-Bilder aus. Starten Sie in der Standardansicht eine der Ausgaben und notieren Sie die Verarbeitungszeit, die am Ende über der Werkzeugleiste von Glintmark 2 steht. Wiederholen Sie den Test mit anderen Einstellungen der OpenCL-Nutzung, auch mit ausgeschaltetem OpenCL, und vergleichen Sie die Zeiten.</translation>
    </message>
    <message>
        <source>Restart the application to apply the changes.</source>
        <translation>Starten Sie das Programm neu, um die Änderungen zu übernehmen.</translation>
    </message>
    <message>
        <source>OpenCL is unavailable because no compatible graphics cards were detected.</source>
        <translation>OpenCL ist nicht verfügbar, weil keine kompatible Grafikkarte gefunden wurde.</translation>
    </message>
</context>
<context>
    <name>CLabelControlPropertyCell</name>
    <message>
        <source>Label: </source>
        <translation>Etikett: </translation>
    </message>
    <message>
        <source>None</source>
        <translation>Ohne</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rot</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Gelb</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Grün</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blau</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Violett</translation>
    </message>
</context>
<context>
    <name>CMetadataWidget</name>
    <message>
        <source>Metadata Set</source>
        <translation>Metadatensatz</translation>
    </message>
    <message>
        <source>Manage...</source>
        <translation>Verwalten...</translation>
    </message>
    <message>
        <source>These fields are for %1 only, keywords for all selected photos. To copy fields to the others, choose &quot;Copy Selective Image Settings&quot;, check only these fields in &quot;Main Layer: Advanced&quot; &gt; &quot;IPTC&quot;, then paste.</source>
        <translation>Diese Felder gelten nur für %1, Stichwörter für alle ausgewählten Fotos. Um Felder auf die anderen zu übertragen, wählen Sie „Bildeinstellungen selektiv kopieren“, aktivieren unter „Hauptebene: Erweitert“ &gt; „IPTC“ nur diese Felder und fügen dann ein.</translation>
    </message>
</context>
<context>
    <name>CPositionGrid</name>
    <message>
        <source>Position Grid</source>
        <translation>Positionsraster</translation>
    </message>
    <message>
        <source>The Position Grid widget lets you choose one of nine positions.</source>
        <translation>Mit dem Positionsraster wählen Sie eine von neun Positionen.</translation>
    </message>
    <message>
        <source>Top left</source>
        <translation>Oben links</translation>
    </message>
    <message>
        <source>Top</source>
        <translation>Oben</translation>
    </message>
    <message>
        <source>Top right</source>
        <translation>Oben rechts</translation>
    </message>
    <message>
        <source>Left</source>
        <translation>Links</translation>
    </message>
    <message>
        <source>Center</source>
        <translation>Mitte</translation>
    </message>
    <message>
        <source>Right</source>
        <translation>Rechts</translation>
    </message>
    <message>
        <source>Bottom left</source>
        <translation>Unten links</translation>
    </message>
    <message>
        <source>Bottom</source>
        <translation>Unten</translation>
    </message>
    <message>
        <source>Bottom right</source>
        <translation>Unten rechts</translation>
    </message>
</context>
<context>
    <name>CPresetRemoveCmd</name>
    <message>
        <source>remove preset</source>
        <translation>Vorgabe entfernen</translation>
    </message>
    <message>
        <source>remove presets</source>
        <translation>Vorgaben entfernen</translation>
    </message>
</context>
<context>
    <name>CPresetsController</name>
    <message>
        <source>Please type a name.</source>
        <translation>Bitte geben Sie einen Namen ein.</translation>
    </message>
    <message>
        <source>A name can&apos;t begin with a dot or contain any of these characters: %1</source>
        <translation>Ein Name darf nicht mit einem Punkt beginnen und keines dieser Zeichen enthalten: %1</translation>
    </message>
    <message>
        <source>This name is too long.</source>
        <translation>Dieser Name ist zu lang.</translation>
    </message>
    <message>
        <source>&quot;%1&quot; already exists.</source>
        <translation>„%1“ gibt es bereits.</translation>
    </message>
    <message>
        <source>Untitled Folder</source>
        <translation>Neuer Ordner</translation>
    </message>
    <message>
        <source>Untitled</source>
        <translation>Unbenannt</translation>
    </message>
</context>
<context>
    <name>CPresetsDataModel</name>
    <message>
        <source>&quot;%1&quot; can&apos;t be renamed.</source>
        <translation>„%1“ kann nicht umbenannt werden.</translation>
    </message>
    <message>
        <source>Show</source>
        <translation>Zeigen</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Name</translation>
    </message>
    <message>
        <source>Show in My Favorites presets Menu</source>
        <translation>Im Vorgabenmenü „Meine Favoriten“ zeigen</translation>
    </message>
    <message>
        <source>To make a preset, edit a photo. Then click + in the Presets panel.</source>
        <translation>Um eine Vorgabe zu erstellen, bearbeiten Sie ein Foto. Klicken Sie dann im Bedienfeld „Vorgaben“ auf&#xa0;+.</translation>
    </message>
</context>
<context>
    <name>CPresetsMoveCmd</name>
    <message>
        <source>move preset</source>
        <translation>Vorgabe verschieben</translation>
    </message>
    <message>
        <source>move presets</source>
        <translation>Vorgaben verschieben</translation>
    </message>
</context>
<context>
    <name>CPresetsWidget</name>
    <message>
        <source>My Favorites</source>
        <translation>Meine Favoriten</translation>
    </message>
    <message>
        <source>Add Preset</source>
        <translation>Vorgabe hinzufügen</translation>
    </message>
    <message>
        <source>Add Folder</source>
        <translation>Ordner hinzufügen</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>Löschen</translation>
    </message>
    <message>
        <source>View preset settings</source>
        <translation>Einstellungen der Vorgabe ansehen</translation>
    </message>
    <message>
        <source>Allows you to delete and organize presets by creating folders.</source>
        <translation>Hier können Sie Vorgaben löschen und in Ordnern sortieren.</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Fertig</translation>
    </message>
    <message>
        <source>Manage</source>
        <translation>Verwalten</translation>
    </message>
    <message>
        <source>Untitled</source>
        <translation>Unbenannt</translation>
    </message>
    <message>
        <source>The preset could not be saved.</source>
        <translation>Die Vorgabe konnte nicht gespeichert werden.</translation>
    </message>
</context>
<context>
    <name>CRGBStatusWidget</name>
    <message>
        <source>Color under the pointer. Click to choose how it is shown.</source>
        <translation>Farbe unter dem Zeiger. Klicken Sie, um die Anzeige zu wählen.</translation>
    </message>
    <message>
        <source>Display Format</source>
        <translation>Anzeigeformat</translation>
    </message>
    <message>
        <source>8-bit</source>
        <translation>8 Bit</translation>
    </message>
    <message>
        <source>16-bit</source>
        <translation>16 Bit</translation>
    </message>
    <message>
        <source>Percent</source>
        <translation>Prozent</translation>
    </message>
    <message>
        <source>Sample Size</source>
        <translation>Messfeldgröße</translation>
    </message>
    <message>
        <source>1 x 1</source>
        <translation>1 x 1</translation>
    </message>
    <message>
        <source>3 x 3</source>
        <translation>3 x 3</translation>
    </message>
    <message>
        <source>5 x 5</source>
        <translation>5 x 5</translation>
    </message>
    <message>
        <source>Gamma</source>
        <translation>Gamma</translation>
    </message>
    <message>
        <source>Linear (1.0)</source>
        <translation>Linear (1,0)</translation>
    </message>
    <message>
        <source>sRGB (~2.2)</source>
        <translation>sRGB (~2,2)</translation>
    </message>
    <message>
        <source>Source</source>
        <translation>Quelle</translation>
    </message>
    <message>
        <source>Camera Space</source>
        <translation>Kamerafarbraum</translation>
    </message>
    <message>
        <source>Working Space</source>
        <translation>Arbeitsfarbraum</translation>
    </message>
    <message>
        <source>X ----  Y ----</source>
        <translation>X ----  Y ----</translation>
    </message>
</context>
<context>
    <name>CRatingPropertyCell</name>
    <message>
        <source>Rate %1 star(s)</source>
        <translation>Mit %1 Stern(en) bewerten</translation>
    </message>
</context>
<context>
    <name>CRegionDataModel</name>
    <message>
        <source>Name</source>
        <translation>Name</translation>
    </message>
</context>
<context>
    <name>CRegionManager</name>
    <message>
        <source>Main Layer</source>
        <translation>Hauptebene</translation>
    </message>
    <message>
        <source>Move layer</source>
        <translation>Ebene verschieben</translation>
    </message>
    <message>
        <source>Move region</source>
        <translation>Bereich verschieben</translation>
    </message>
    <message>
        <source>Too Many Layers</source>
        <translation>Zu viele Ebenen</translation>
    </message>
    <message>
        <source>You&apos;ve reached the maximum number of layers allowed.</source>
        <translation>Die Höchstzahl an Ebenen ist erreicht.</translation>
    </message>
    <message>
        <source>New Layer: %1</source>
        <translation>Neue Ebene: %1</translation>
    </message>
    <message>
        <source>Layer added: %1</source>
        <translation>Ebene hinzugefügt: %1</translation>
    </message>
    <message>
        <source> Copy</source>
        <translation> Kopie</translation>
    </message>
    <message>
        <source>Duplicate %1</source>
        <translation>%1 duplizieren</translation>
    </message>
    <message>
        <source>Delete Layer: %1</source>
        <translation>Ebene löschen: %1</translation>
    </message>
    <message>
        <source>Delete Region: %1</source>
        <translation>Bereich löschen: %1</translation>
    </message>
    <message>
        <source>Invert Layer: %1</source>
        <translation>Ebene umkehren: %1</translation>
    </message>
    <message>
        <source>Change Layer Name: %1</source>
        <translation>Ebene umbenennen: %1</translation>
    </message>
    <message>
        <source>Enable Layer: %1</source>
        <translation>Ebene einschalten: %1</translation>
    </message>
    <message>
        <source>Disable Layer: %1</source>
        <translation>Ebene ausschalten: %1</translation>
    </message>
    <message>
        <source>Change Region Name: %1</source>
        <translation>Bereich umbenennen: %1</translation>
    </message>
    <message>
        <source>Enable Region: %1</source>
        <translation>Bereich einschalten: %1</translation>
    </message>
    <message>
        <source>Disable Region: %1</source>
        <translation>Bereich ausschalten: %1</translation>
    </message>
    <message>
        <source>Select Layer: %1</source>
        <translation>Ebene auswählen: %1</translation>
    </message>
</context>
<context>
    <name>CRegionManagerView</name>
    <message>
        <source>Layers</source>
        <translation>Ebenen</translation>
    </message>
    <message>
        <source>Add Adjust or Heal/Clone layer to start.</source>
        <translation>Fügen Sie zuerst eine Ebene zum Anpassen oder zum Reparieren/Klonen hinzu.</translation>
    </message>
    <message>
        <source>Add Layer</source>
        <translation>Ebene hinzufügen</translation>
    </message>
    <message>
        <source>Adjust</source>
        <translation>Anpassen</translation>
    </message>
    <message>
        <source>Add Heal/Clone Layer</source>
        <translation>Reparier-/Klonebene hinzufügen</translation>
    </message>
    <message>
        <source>Heal/Clone</source>
        <translation>Reparieren/Klonen</translation>
    </message>
    <message>
        <source>Duplicate</source>
        <translation>Duplizieren</translation>
    </message>
    <message>
        <source>Invert Layer</source>
        <translation>Ebene umkehren</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>Löschen</translation>
    </message>
    <message>
        <source>Pan</source>
        <translation>Verschieben</translation>
    </message>
    <message>
        <source>Circle</source>
        <translation>Kreis</translation>
    </message>
    <message>
        <source>Polygon</source>
        <translation>Polygon</translation>
    </message>
    <message>
        <source>Curve</source>
        <translation>Kurve</translation>
    </message>
    <message>
        <source>Brush</source>
        <translation>Pinsel</translation>
    </message>
    <message>
        <source>To adjust the photo, choose another layer.</source>
        <translation>Um das Foto zu bearbeiten, wählen Sie eine andere Ebene.</translation>
    </message>
</context>
<context>
    <name>CSelectiveColorWidget</name>
    <message>
        <source>Choose the color to change</source>
        <translation>Wählen Sie die Farbe, die geändert werden soll</translation>
    </message>
    <message>
        <source>Pick the color to change from the photo</source>
        <translation>Nehmen Sie die Farbe, die geändert werden soll, aus dem Foto auf</translation>
    </message>
    <message>
        <source>Hue</source>
        <translation>Farbton</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>Sättigung</translation>
    </message>
    <message>
        <source>Luminance</source>
        <translation>Luminanz</translation>
    </message>
    <message>
        <source>Range</source>
        <translation>Umfang</translation>
    </message>
    <message>
        <source>Distance</source>
        <translation>Abstand</translation>
    </message>
    <message>
        <source>Sat. Falloff</source>
        <translation>Sätt.-Abfall</translation>
    </message>
    <message>
        <source>Val. Falloff</source>
        <translation>Hell.-Abfall</translation>
    </message>
    <message>
        <source>Show Mask</source>
        <translation>Maske zeigen</translation>
    </message>
    <message>
        <source>Reds</source>
        <translation>Rottöne</translation>
    </message>
    <message>
        <source>Yellows</source>
        <translation>Gelbtöne</translation>
    </message>
    <message>
        <source>Greens</source>
        <translation>Grüntöne</translation>
    </message>
    <message>
        <source>Cyans</source>
        <translation>Cyantöne</translation>
    </message>
    <message>
        <source>Blues</source>
        <translation>Blautöne</translation>
    </message>
    <message>
        <source>Magentas</source>
        <translation>Magentatöne</translation>
    </message>
    <message>
        <source>Custom Color %1</source>
        <translation>Eigene Farbe %1</translation>
    </message>
</context>
<context>
    <name>CSettingsHistoryModel</name>
    <message>
        <source>Initial Settings</source>
        <translation>Anfangseinstellungen</translation>
    </message>
</context>
<context>
    <name>CSettingsHistoryWidget</name>
    <message>
        <source>History</source>
        <translation>Verlauf</translation>
    </message>
    <message>
        <source>Revert History</source>
        <translation>Verlauf zurücksetzen</translation>
    </message>
</context>
<context>
    <name>CSettingsLayersWidget</name>
    <message>
        <source>Adjustment Layers</source>
        <translation>Anpassungsebenen</translation>
    </message>
</context>
<context>
    <name>CSettingsTreeController</name>
    <message>
        <source>Channel Curves</source>
        <translation>Kanalkurven</translation>
    </message>
    <message>
        <source>Curve adjustment for RGB, Red, Green, and Blue</source>
        <translation>Kurvenanpassung für RGB, Rot, Grün und Blau</translation>
    </message>
    <message>
        <source>Curve Points</source>
        <translation>Kurvenpunkte</translation>
    </message>
    <message>
        <source>Heal/Clone</source>
        <translation>Reparieren/Klonen</translation>
    </message>
    <message>
        <source>All</source>
        <translation>Alle</translation>
    </message>
    <message>
        <source>Current</source>
        <translation>Aktuelle</translation>
    </message>
    <message>
        <source>None</source>
        <translation>Keine</translation>
    </message>
    <message>
        <source>On</source>
        <translation>Ein</translation>
    </message>
    <message>
        <source>Off</source>
        <translation>Aus</translation>
    </message>
</context>
<context>
    <name>CSettingsTreeDialog</name>
    <message>
        <source>All</source>
        <translation>Alle</translation>
    </message>
    <message>
        <source>None</source>
        <translation>Keine</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Zurücksetzen</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Abbrechen</translation>
    </message>
    <message>
        <source>Save Preset</source>
        <translation>Vorgabe speichern</translation>
    </message>
    <message>
        <source>Select Settings</source>
        <translation>Einstellungen auswählen</translation>
    </message>
    <message>
        <source>Name:</source>
        <translation>Name:</translation>
    </message>
    <message>
        <source>Main Layer: Basic</source>
        <translation>Hauptebene: Grundlegend</translation>
    </message>
    <message>
        <source>Main Layer: Advanced</source>
        <translation>Hauptebene: Erweitert</translation>
    </message>
    <message>
        <source>Select all Settings</source>
        <translation>Alle Einstellungen auswählen</translation>
    </message>
    <message>
        <source>Select no Settings</source>
        <translation>Keine Einstellungen auswählen</translation>
    </message>
    <message>
        <source>View Preset</source>
        <translation>Vorgabe ansehen</translation>
    </message>
    <message>
        <source>Copy Set</source>
        <translation>Kopiersatz</translation>
    </message>
    <message>
        <source>A name can&apos;t be empty, begin with a dot, or contain any of these characters: %1</source>
        <translation>Ein Name darf nicht leer sein, nicht mit einem Punkt beginnen und keines dieser Zeichen enthalten: %1</translation>
    </message>
</context>
<context>
    <name>CSettingsTreeModel</name>
    <message>
        <source>Value</source>
        <translation>Wert</translation>
    </message>
    <message>
        <source>Setting</source>
        <translation>Einstellung</translation>
    </message>
</context>
<context>
    <name>CShapeRegionItem</name>
    <message>
        <source>Move Point</source>
        <translation>Punkt verschieben</translation>
    </message>
    <message>
        <source>Add Point</source>
        <translation>Punkt hinzufügen</translation>
    </message>
    <message>
        <source>Move Clone Source</source>
        <translation>Klonquelle verschieben</translation>
    </message>
    <message>
        <source>Move Region</source>
        <translation>Bereich verschieben</translation>
    </message>
    <message>
        <source>Resize Feather</source>
        <translation>Weiche Kante ändern</translation>
    </message>
    <message>
        <source>Delete Point</source>
        <translation>Punkt löschen</translation>
    </message>
</context>
<context>
    <name>CShortcutWidget</name>
    <message>
        <source>Accept</source>
        <translation>Übernehmen</translation>
    </message>
    <message>
        <source>No shortcut</source>
        <translation>Kein Tastenkürzel</translation>
    </message>
</context>
<context>
    <name>CSimpleSearchWidget</name>
    <message>
        <source>Search</source>
        <translation>Suchen</translation>
    </message>
    <message>
        <source>Finds photos in all catalogs by name, keyword, place or camera</source>
        <translation>Findet Fotos in allen Katalogen nach Name, Stichwort, Ort oder Kamera</translation>
    </message>
    <message>
        <source>End the search</source>
        <translation>Suche beenden</translation>
    </message>
</context>
<context>
    <name>CSlideshowController</name>
    <message>
        <source>Glintmark 2 Slideshow</source>
        <translation>Diashow von Glintmark 2</translation>
    </message>
</context>
<context>
    <name>CSlideshowSettings</name>
    <message>
        <source>Slideshow</source>
        <translation>Diashow</translation>
    </message>
</context>
<context>
    <name>CSlideshowSettingsView</name>
    <message>
        <source>Playback</source>
        <translation>Wiedergabe</translation>
    </message>
    <message>
        <source>Layout</source>
        <translation>Layout</translation>
    </message>
    <message>
        <source>Title</source>
        <translation>Titel</translation>
    </message>
    <message>
        <source>EXIF</source>
        <translation>EXIF</translation>
    </message>
    <message>
        <source>Color Well. Select an adjustment color.</source>
        <translation>Farbfeld. Wählen Sie eine Farbe.</translation>
    </message>
    <message>
        <source>The Color Well lets you choose an adjustment color.</source>
        <translation>Mit dem Farbfeld wählen Sie eine Farbe.</translation>
    </message>
    <message>
        <source>Font</source>
        <translation>Schrift</translation>
    </message>
    <message>
        <source>Auto Advance</source>
        <translation>Automatisch weiter</translation>
    </message>
    <message>
        <source>Duration</source>
        <translation>Dauer</translation>
    </message>
    <message>
        <source>Frame</source>
        <translation>Rahmen</translation>
    </message>
    <message>
        <source>Width</source>
        <translation>Breite</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>Höhe</translation>
    </message>
    <message>
        <source>Background</source>
        <translation>Hintergrund</translation>
    </message>
    <message>
        <source>Left</source>
        <translation>Links</translation>
    </message>
    <message>
        <source>Right</source>
        <translation>Rechts</translation>
    </message>
    <message>
        <source>Top</source>
        <translation>Oben</translation>
    </message>
    <message>
        <source>Bottom</source>
        <translation>Unten</translation>
    </message>
    <message>
        <source>Show Guides</source>
        <translation>Hilfslinien zeigen</translation>
    </message>
    <message>
        <source>Inset</source>
        <translation>Im Foto</translation>
    </message>
    <message>
        <source>Position</source>
        <translation>Position</translation>
    </message>
    <message>
        <source>Add metadata fields</source>
        <translation>Metadatenfelder hinzufügen</translation>
    </message>
    <message>
        <source>Remove the selected fields</source>
        <translation>Ausgewählte Felder entfernen</translation>
    </message>
    <message>
        <source>Full Screen</source>
        <translation>Vollbild</translation>
    </message>
    <message>
        <source>Play</source>
        <translation>Abspielen</translation>
    </message>
    <message>
        <source>Stop</source>
        <translation>Anhalten</translation>
    </message>
</context>
<context>
    <name>CTagControlPropertyCell</name>
    <message>
        <source>Clear Flag</source>
        <translation>Markierung entfernen</translation>
    </message>
    <message>
        <source>Flag as Pick</source>
        <translation>Als gewählt markieren</translation>
    </message>
    <message>
        <source>Flag as Reject</source>
        <translation>Als abgelehnt markieren</translation>
    </message>
</context>
<context>
    <name>CWarningDialog</name>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
</context>
<context>
    <name>CachePreferencesWidget</name>
    <message>
        <source>Import &amp;&amp; Cache Settings</source>
        <translation>Import- &amp;&amp; Cache-Einstellungen</translation>
    </message>
    <message>
        <source>Create Previews during Importing and File System Browsing</source>
        <translation>Vorschauen beim Importieren und beim Durchsuchen des Dateisystems erstellen</translation>
    </message>
    <message>
        <source>&lt;b&gt;Notice:&lt;/b&gt; Some RAW files from Panasonic cameras and some TIFF files may not contain an embedded thumbnail or preview. If you disable Previews, &lt;u&gt;no thumbnails&lt;/u&gt; will display for these images.</source>
        <translation>&lt;b&gt;Hinweis:&lt;/b&gt; Manche RAW-Dateien von Panasonic-Kameras und manche TIFF-Dateien enthalten weder Miniatur noch Vorschau. Wenn Sie Vorschauen ausschalten, werden für diese Bilder &lt;u&gt;keine Miniaturen&lt;/u&gt; angezeigt.</translation>
    </message>
    <message>
        <source>Uncheck to turn off the automatic generation of thumbnails and previews when you import and scan files. 
Note: When this setting is unchecked, you might not be able to view off-line files.</source>
        <translation>Ausschalten, damit beim Importieren und Einlesen von Dateien nicht automatisch Miniaturen und Vorschauen entstehen. 
Hinweis: Ist dies ausgeschaltet, können Sie Dateien auf getrennten Datenträgern eventuell nicht ansehen.</translation>
    </message>
    <message>
        <source>Check Cache Size every</source>
        <translation>Cachegröße prüfen alle</translation>
    </message>
    <message>
        <source>sessions</source>
        <translation>Sitzungen</translation>
    </message>
    <message>
        <source>How often do you want Glintmark 2 to check and reset the cache size?</source>
        <translation>Wie oft soll Glintmark 2 die Cachegröße prüfen und verringern?</translation>
    </message>
    <message>
        <source>Days</source>
        <translation>Tage</translation>
    </message>
    <message>
        <source>Weeks</source>
        <translation>Wochen</translation>
    </message>
    <message>
        <source>Months</source>
        <translation>Monate</translation>
    </message>
    <message>
        <source>Remove cached items not viewed in the last</source>
        <translation>Elemente entfernen, nicht angesehen seit</translation>
    </message>
    <message>
        <source>When checking the cache size, always remove items older than this.  (Set to zero to disable.)</source>
        <translation>Beim Prüfen der Cachegröße immer Elemente entfernen, die älter sind.  (Null schaltet dies aus.)</translation>
    </message>
    <message>
        <source>Target Cache Size</source>
        <translation>Angestrebte Cachegröße</translation>
    </message>
    <message>
        <source>MB</source>
        <translation>MB</translation>
    </message>
    <message>
        <source>Keep the cache size below this amount. (Set to zero to empty the cache.)</source>
        <translation>Den Cache unter dieser Größe halten. (Null leert den Cache.)</translation>
    </message>
    <message>
        <source>Current cache size: %1 MB with %2 MB available</source>
        <translation>Aktuelle Cachegröße: %1 MB, %2 MB verfügbar</translation>
    </message>
</context>
<context>
    <name>CameraProfilingWidget</name>
    <message>
        <source>Enable Equalizer</source>
        <translation>Equalizer einschalten</translation>
    </message>
    <message>
        <source>RAW Exp.</source>
        <translation>RAW-Bel.</translation>
    </message>
    <message>
        <source>Generated Profiles</source>
        <translation>Erzeugte Profile</translation>
    </message>
    <message>
        <source>Disable Equalizer</source>
        <translation>Equalizer ausschalten</translation>
    </message>
    <message>
        <source>RAW Exposure</source>
        <translation>RAW-Belichtung</translation>
    </message>
    <message>
        <source>Enable Input Profile</source>
        <translation>Eingabeprofil einschalten</translation>
    </message>
    <message>
        <source>Disable Input Profile</source>
        <translation>Eingabeprofil ausschalten</translation>
    </message>
    <message>
        <source>Input Profile</source>
        <translation>Eingabeprofil</translation>
    </message>
    <message>
        <source>Input Profile: %1</source>
        <translation>Eingabeprofil: %1</translation>
    </message>
    <message>
        <source>Color Chart</source>
        <translation>Farbtafel</translation>
    </message>
    <message>
        <source>The color chart in the photo</source>
        <translation>Die Farbtafel auf dem Foto</translation>
    </message>
    <message>
        <source>Create Profile</source>
        <translation>Profil erstellen</translation>
    </message>
    <message>
        <source>Save Profile Image</source>
        <translation>Profilbild speichern</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Abbrechen</translation>
    </message>
    <message>
        <source>Camera Profiling</source>
        <translation>Kameraprofile</translation>
    </message>
    <message>
        <source>Measuring...</source>
        <translation>Messung läuft...</translation>
    </message>
    <message>
        <source>Saved to: %1</source>
        <translation>Gespeichert in: %1</translation>
    </message>
</context>
<context>
    <name>CaptionEditDialog</name>
    <message>
        <source>Caption</source>
        <translation>Bildunterschrift</translation>
    </message>
    <message>
        <source>Enter a caption</source>
        <translation>Bildunterschrift eingeben</translation>
    </message>
</context>
<context>
    <name>CatalogCommand</name>
    <message>
        <source>%1 belongs to a catalog. Move it in the Catalogs panel instead.</source>
        <translation>%1 gehört zu einem Katalog. Verschieben Sie das Foto unter „Kataloge“.</translation>
    </message>
    <message>
        <source>%1 is also in the catalog &quot;%2&quot;, which would lose it. Rename or move the whole folder in &quot;File System&quot; instead: both catalogs follow.</source>
        <translation>%1 ist auch im Katalog „%2“, der das Foto verlieren würde. Benennen Sie stattdessen unter „Dateisystem“ den ganzen Ordner um, oder verschieben Sie ihn dort: Beide Kataloge folgen.</translation>
    </message>
    <message>
        <source>Error Deleting files</source>
        <translation>Fehler beim Löschen von Dateien</translation>
    </message>
    <message>
        <source>Error undoing the deletion of files</source>
        <translation>Fehler beim Rückgängigmachen des Löschens von Dateien</translation>
    </message>
    <message>
        <source>These stay, as a program uses them, their name is taken or can&apos;t be read, or the other disk can&apos;t take them:</source>
        <translation>Dies bleibt, da ein Programm es verwendet, der Name vergeben oder nicht lesbar ist oder der andere Datenträger es nicht aufnehmen kann:</translation>
    </message>
</context>
<context>
    <name>CatalogPathRemapDialog</name>
    <message>
        <source>Set Movable Catalog Paths</source>
        <translation>Bewegliche Katalogpfade festlegen</translation>
    </message>
    <message>
        <source>Add</source>
        <translation>Hinzufügen</translation>
    </message>
    <message>
        <source>Add descriptive text to identify the images stored here.</source>
        <translation>Fügen Sie eine Beschreibung hinzu, an der Sie die hier gespeicherten Bilder erkennen.</translation>
    </message>
    <message>
        <source>Set...</source>
        <translation>Festlegen...</translation>
    </message>
    <message>
        <source>Browse</source>
        <translation>Durchsuchen</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Löschen</translation>
    </message>
    <message>
        <source>Clear Local Path; use Catalog Path instead</source>
        <translation>Lokalen Pfad löschen, stattdessen Katalogpfad verwenden</translation>
    </message>
    <message>
        <source>(No Note Set)</source>
        <translation>(Keine Notiz)</translation>
    </message>
    <message>
        <source>Add Note</source>
        <translation>Notiz hinzufügen</translation>
    </message>
    <message>
        <source>Edit Note</source>
        <translation>Notiz bearbeiten</translation>
    </message>
    <message>
        <source>Catalog</source>
        <translation>Katalog</translation>
    </message>
    <message>
        <source>Local</source>
        <translation>Lokal</translation>
    </message>
    <message>
        <source>Edit Description</source>
        <translation>Beschreibung bearbeiten</translation>
    </message>
    <message>
        <source>Enter a description for this path.</source>
        <translation>Geben Sie eine Beschreibung für diesen Pfad ein.</translation>
    </message>
    <message>
        <source>Select a local directory</source>
        <translation>Lokalen Ordner auswählen</translation>
    </message>
    <message>
        <source>The catalog can&apos;t be changed.</source>
        <translation>Der Katalog kann nicht geändert werden.</translation>
    </message>
    <message>
        <source>This folder is inside the catalog and moves with it: %1</source>
        <translation>Dieser Ordner liegt im Katalog und wandert mit ihm mit: %1</translation>
    </message>
    <message>
        <source>The movable paths were saved in the catalog, but this computer&apos;s folders could not be saved.</source>
        <translation>Der Katalog kennt seine beweglichen Pfade, aber die Ordner dieses Computers konnten nicht gespeichert werden.</translation>
    </message>
    <message>
        <source>Missing: %1</source>
        <translation>Fehlt: %1</translation>
    </message>
    <message>
        <source>Another Folder...</source>
        <translation>Anderer Ordner...</translation>
    </message>
    <message>
        <source>Where is &quot;%1&quot; now?</source>
        <translation>Wo ist „%1“ jetzt?</translation>
    </message>
    <message>
        <source>&lt;center&gt;&lt;b&gt;No Movable Catalog Paths Set&lt;/b&gt;&lt;/center&gt;
&lt;p&gt;A Movable Catalog Path tells the catalog where a folder is now: after it was renamed or moved, or on another computer.&lt;/p&gt;
&lt;p&gt;Click the &apos;Add&apos; button, and choose the missing folder.&lt;/p&gt;</source>
        <translation>&lt;center&gt;&lt;b&gt;Keine beweglichen Katalogpfade festgelegt&lt;/b&gt;&lt;/center&gt;
&lt;p&gt;Ein beweglicher Katalogpfad sagt dem Katalog, wo ein Ordner jetzt liegt: nachdem er umbenannt oder verschoben wurde, oder auf einem anderen Computer.&lt;/p&gt;
&lt;p&gt;Klicken Sie auf „Hinzufügen“, und wählen Sie den fehlenden Ordner.&lt;/p&gt;</translation>
    </message>
</context>
<context>
    <name>CatalogsDWidget</name>
    <message>
        <source>Catalogs</source>
        <translation>Kataloge</translation>
    </message>
</context>
<context>
    <name>CheckControl</name>
    <message>
        <source>%1: On</source>
        <translation>%1: Ein</translation>
    </message>
    <message>
        <source>%1: Off</source>
        <translation>%1: Aus</translation>
    </message>
</context>
<context>
    <name>CheckForUpdate</name>
    <message>
        <source>No update server is set up for this copy of Glintmark 2.</source>
        <translation>Für diese Kopie von Glintmark 2 ist kein Update-Server eingerichtet.</translation>
    </message>
    <message>
        <source>Connecting to the server. Please wait...</source>
        <translation>Verbindung zum Server wird hergestellt. Bitte warten...</translation>
    </message>
    <message>
        <source>Unable to connect to the server. Please try again later.</source>
        <translation>Keine Verbindung zum Server. Bitte versuchen Sie es später noch einmal.</translation>
    </message>
    <message>
        <source>You have the latest version</source>
        <translation>Sie haben die neueste Version</translation>
    </message>
</context>
<context>
    <name>CheckForUpdatesDialog</name>
    <message>
        <source>Check for Updates</source>
        <translation>Nach Updates suchen</translation>
    </message>
    <message>
        <source>Connecting to the server. Please wait...</source>
        <translation>Verbindung zum Server wird hergestellt. Bitte warten...</translation>
    </message>
</context>
<context>
    <name>CircleCloneContextView</name>
    <message>
        <source>Clone</source>
        <translation>Klonen</translation>
    </message>
    <message>
        <source>Heal</source>
        <translation>Reparieren</translation>
    </message>
    <message>
        <source>Mode</source>
        <translation>Modus</translation>
    </message>
    <message>
        <source>Change mode to %1 </source>
        <translation>Modus ändern: %1 </translation>
    </message>
</context>
<context>
    <name>CircleContextView</name>
    <message>
        <source>Feather</source>
        <translation>Weiche Kante</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>Größe</translation>
    </message>
    <message>
        <source>Resize Feather</source>
        <translation>Weiche Kante ändern</translation>
    </message>
    <message>
        <source>Resize Circle</source>
        <translation>Kreisgröße ändern</translation>
    </message>
</context>
<context>
    <name>CircularRegionItem</name>
    <message>
        <source>Resize Circle</source>
        <translation>Kreisgröße ändern</translation>
    </message>
    <message>
        <source>Resize Feather</source>
        <translation>Weiche Kante ändern</translation>
    </message>
    <message>
        <source>Move Clone Source</source>
        <translation>Klonquelle verschieben</translation>
    </message>
    <message>
        <source>Move Region</source>
        <translation>Bereich verschieben</translation>
    </message>
</context>
<context>
    <name>Color</name>
    <message>
        <source>Color</source>
        <translation>Farbe</translation>
    </message>
    <message>
        <source>Saturation of the duller colors</source>
        <translation>Sättigung der matteren Farben</translation>
    </message>
    <message>
        <source>Vibrance</source>
        <translation>Dynamik</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>Sättigung</translation>
    </message>
    <message>
        <source>Hue</source>
        <translation>Farbton</translation>
    </message>
    <message>
        <source>°</source>
        <translation>°</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rot</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Grün</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blau</translation>
    </message>
    <message>
        <source>Work in HSL instead of HSV</source>
        <translation>In HSL statt HSV arbeiten</translation>
    </message>
    <message>
        <source>Keep Lightness</source>
        <translation>Helligkeit erhalten</translation>
    </message>
</context>
<context>
    <name>ColorManagement</name>
    <message>
        <source>Color Management</source>
        <translation>Farbmanagement</translation>
    </message>
    <message>
        <source>ICC Profiled</source>
        <translation>ICC-Profil</translation>
    </message>
    <message>
        <source>None - Linear</source>
        <translation>Ohne - Linear</translation>
    </message>
</context>
<context>
    <name>ColorPreferencesWidget</name>
    <message>
        <source>Monitor Profile</source>
        <translation>Monitorprofil</translation>
    </message>
    <message>
        <source>System Default</source>
        <translation>Systemstandard</translation>
    </message>
    <message>
        <source>Use the system default monitor profile.</source>
        <translation>Das Standard-Monitorprofil des Systems verwenden.</translation>
    </message>
    <message>
        <source>Currently selected monitor profile</source>
        <translation>Aktuell ausgewähltes Monitorprofil</translation>
    </message>
    <message>
        <source>File Handling</source>
        <translation>Dateibehandlung</translation>
    </message>
    <message>
        <source>Default JPEG Profile</source>
        <translation>Standardprofil für JPEG</translation>
    </message>
    <message>
        <source>This profile is applied if a JPEG file has no embedded profile.</source>
        <translation>Dieses Profil gilt, wenn eine JPEG-Datei kein eingebettetes Profil hat.</translation>
    </message>
    <message>
        <source>Default TIFF Profile</source>
        <translation>Standardprofil für TIFF</translation>
    </message>
    <message>
        <source>This profile is applied if a TIFF file has no embedded profile.</source>
        <translation>Dieses Profil gilt, wenn eine TIFF-Datei kein eingebettetes Profil hat.</translation>
    </message>
    <message>
        <source>Choose a default JPEG profile</source>
        <translation>Standardprofil für JPEG wählen</translation>
    </message>
    <message>
        <source>Choose a default TIFF profile</source>
        <translation>Standardprofil für TIFF wählen</translation>
    </message>
    <message>
        <source>A default profile is applied when a TIFF or JPEG image does not contain an embedded color profile. Generally, when a file does not include an embedded color profile, it was edited in a color space close to sRGB. Note that this is not the Working Space to be used for JPEG or TIFF images.</source>
        <translation>Ein Standardprofil gilt, wenn ein TIFF- oder JPEG-Bild kein eingebettetes Farbprofil enthält. Solche Dateien wurden meist in einem Farbraum nahe sRGB bearbeitet. Dies ist nicht der Arbeitsfarbraum für JPEG- oder TIFF-Bilder.</translation>
    </message>
    <message>
        <source>Select a profile</source>
        <translation>Profil auswählen</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Zurücksetzen</translation>
    </message>
    <message>
        <source>Choose a monitor profile</source>
        <translation>Monitorprofil wählen</translation>
    </message>
    <message>
        <source>Monitor Profile (*.*)</source>
        <translation>Monitorprofil (*.*)</translation>
    </message>
    <message>
        <source>Not a valid monitor profile.</source>
        <translation>Kein gültiges Monitorprofil.</translation>
    </message>
    <message>
        <source>Profile (*.*)</source>
        <translation>Profil (*.*)</translation>
    </message>
    <message>
        <source>Not a valid input profile.</source>
        <translation>Kein gültiges Eingabeprofil.</translation>
    </message>
</context>
<context>
    <name>ColorStatusWidget</name>
    <message>
        <source>Soft Proofing</source>
        <translation>Softproof</translation>
    </message>
    <message>
        <source>Toggle Multi-Image View</source>
        <translation>Mehrbildansicht ein/aus</translation>
    </message>
    <message>
        <source>Lock Position and Zoom</source>
        <translation>Position und Zoom koppeln</translation>
    </message>
    <message>
        <source>Toggle Clipping Warning</source>
        <translation>Clipping-Warnung ein/aus</translation>
    </message>
</context>
<context>
    <name>Commander</name>
    <message>
        <source>Paste Image Settings</source>
        <translation>Bildeinstellungen einfügen</translation>
    </message>
</context>
<context>
    <name>ContactFormatWidget</name>
    <message>
        <source>Columns</source>
        <translation>Spalten</translation>
    </message>
    <message>
        <source>Rows</source>
        <translation>Zeilen</translation>
    </message>
    <message>
        <source>Spacing</source>
        <translation>Abstand</translation>
    </message>
    <message>
        <source>Caption</source>
        <translation>Bildunterschrift</translation>
    </message>
    <message>
        <source>Text size</source>
        <translation>Textgröße</translation>
    </message>
</context>
<context>
    <name>ContainerChangeCommand</name>
    <message>
        <source>Change Container</source>
        <translation>Ordner wechseln</translation>
    </message>
</context>
<context>
    <name>ContainerTree</name>
    <message>
        <source>Moves the files on the disk to &quot;%1&quot;.</source>
        <translation>Verschiebt die Dateien auf dem Datenträger nach „%1“.</translation>
    </message>
    <message>
        <source>Copies the files on the disk to &quot;%1&quot;.</source>
        <translation>Kopiert die Dateien auf dem Datenträger nach „%1“.</translation>
    </message>
    <message>
        <source>Moves the folder on the disk to &quot;%1&quot;.</source>
        <translation>Verschiebt den Ordner auf dem Datenträger nach „%1“.</translation>
    </message>
</context>
<context>
    <name>CopyMoveDBCommand</name>
    <message>
        <source>Copy/Move items in database.</source>
        <translation>Elemente in der Datenbank kopieren/verschieben.</translation>
    </message>
</context>
<context>
    <name>CopySetData</name>
    <message>
        <source>Copy Set: %1</source>
        <translation>Kopiersatz: %1</translation>
    </message>
</context>
<context>
    <name>CopySetDataController</name>
    <message>
        <source>The shortcut was not set.</source>
        <translation>Das Tastenkürzel wurde nicht festgelegt.</translation>
    </message>
    <message>
        <source>The shortcut %1 is being used by %2</source>
        <translation>Das Tastenkürzel %1 wird bereits verwendet von %2</translation>
    </message>
    <message>
        <source>Copy Sets</source>
        <translation>Kopiersätze</translation>
    </message>
    <message>
        <source>These copy sets could not be saved: %1</source>
        <translation>Diese Kopiersätze konnten nicht gespeichert werden: %1</translation>
    </message>
</context>
<context>
    <name>CopySetDataModel</name>
    <message>
        <source>Name</source>
        <translation>Name</translation>
    </message>
    <message>
        <source>Shortcut</source>
        <translation>Tastenkürzel</translation>
    </message>
    <message>
        <source>Replace existing shortcut?</source>
        <translation>Vorhandenes Tastenkürzel ersetzen?</translation>
    </message>
    <message>
        <source>This shortcut is already assigned to %1</source>
        <translation>Dieses Tastenkürzel ist bereits vergeben an %1</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>Ersetzen</translation>
    </message>
</context>
<context>
    <name>CopySetPreferencesWidget</name>
    <message>
        <source>Copy Sets</source>
        <translation>Kopiersätze</translation>
    </message>
    <message>
        <source>Add New...</source>
        <translation>Neu hinzufügen...</translation>
    </message>
    <message>
        <source>Edit Current...</source>
        <translation>Aktuellen bearbeiten...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Aktuellen entfernen</translation>
    </message>
    <message>
        <source>Copy Set</source>
        <translation>Kopiersatz</translation>
    </message>
</context>
<context>
    <name>Crop</name>
    <message>
        <source>Rotation and Crop</source>
        <translation>Drehen und Zuschneiden</translation>
    </message>
    <message>
        <source>Angle</source>
        <translation>Winkel</translation>
    </message>
    <message>
        <source>°</source>
        <translation>°</translation>
    </message>
    <message>
        <source>Straighten</source>
        <translation>Begradigen</translation>
    </message>
    <message>
        <source>Mirror</source>
        <translation>Spiegeln</translation>
    </message>
    <message>
        <source>Crop</source>
        <translation>Zuschneiden</translation>
    </message>
    <message>
        <source>Adjust Crop</source>
        <translation>Zuschnitt anpassen</translation>
    </message>
</context>
<context>
    <name>CropEditDialog</name>
    <message>
        <source>aspect</source>
        <translation>Verhältnis</translation>
    </message>
    <message>
        <source>pixels</source>
        <translation>Pixel</translation>
    </message>
    <message>
        <source>Crop Size</source>
        <translation>Zuschnittgröße</translation>
    </message>
    <message>
        <source>The name used for this Crop Preset.</source>
        <translation>Der Name dieser Zuschnittvorgabe.</translation>
    </message>
    <message>
        <source>The width and height are represented as an aspect ratio</source>
        <translation>Breite und Höhe gelten als Seitenverhältnis</translation>
    </message>
    <message>
        <source>The width and height are specified as exact pixel sizes</source>
        <translation>Breite und Höhe sind genaue Pixelgrößen</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Name</translation>
    </message>
    <message>
        <source>Width</source>
        <translation>Breite</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>Höhe</translation>
    </message>
</context>
<context>
    <name>CropPreferencesWidget</name>
    <message>
        <source>Crop Tool</source>
        <translation>Zuschneidewerkzeug</translation>
    </message>
    <message>
        <source>Opacity of cropped-out area</source>
        <translation>Deckkraft des abgeschnittenen Bereichs</translation>
    </message>
    <message>
        <source>Grid sections</source>
        <translation>Rasterfelder</translation>
    </message>
    <message>
        <source>Show frame</source>
        <translation>Rahmen zeigen</translation>
    </message>
    <message>
        <source>Show grid</source>
        <translation>Raster zeigen</translation>
    </message>
    <message>
        <source>Show Crop dimensions</source>
        <translation>Zuschnittmaße zeigen</translation>
    </message>
    <message>
        <source>Always</source>
        <translation>Immer</translation>
    </message>
    <message>
        <source>Never</source>
        <translation>Nie</translation>
    </message>
    <message>
        <source>Dragging</source>
        <translation>Beim Ziehen</translation>
    </message>
    <message>
        <source>Crop Sizes</source>
        <translation>Zuschnittgrößen</translation>
    </message>
    <message>
        <source>Add New...</source>
        <translation>Neu hinzufügen...</translation>
    </message>
    <message>
        <source>Edit Current...</source>
        <translation>Aktuelle bearbeiten...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Aktuelle entfernen</translation>
    </message>
    <message>
        <source>The crop sizes could not be saved.</source>
        <translation>Die Zuschnittgrößen konnten nicht gespeichert werden.</translation>
    </message>
</context>
<context>
    <name>CropToolWidget</name>
    <message>
        <source>Enable Crop</source>
        <translation>Zuschnitt einschalten</translation>
    </message>
    <message>
        <source>Lock height and width aspect ratio</source>
        <translation>Seitenverhältnis festhalten</translation>
    </message>
    <message>
        <source>Crop Tool</source>
        <translation>Zuschneidewerkzeug</translation>
    </message>
    <message>
        <source>Fit</source>
        <translation>Einpassen</translation>
    </message>
    <message>
        <source>Fit the crop to the maximum size</source>
        <translation>Zuschnitt auf die größtmögliche Größe einpassen</translation>
    </message>
    <message>
        <source>Add the current crop as a preset</source>
        <translation>Aktuellen Zuschnitt als Vorgabe hinzufügen</translation>
    </message>
    <message>
        <source>Switch height and width</source>
        <translation>Höhe und Breite tauschen</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Fertig</translation>
    </message>
    <message>
        <source>Select a crop preset</source>
        <translation>Zuschnittvorgabe auswählen</translation>
    </message>
    <message>
        <source>Crop mode</source>
        <translation>Zuschnittmodus</translation>
    </message>
    <message>
        <source>Aspect</source>
        <translation>Verhältnis</translation>
    </message>
    <message>
        <source>Pixels</source>
        <translation>Pixel</translation>
    </message>
    <message>
        <source>Set crop width</source>
        <translation>Zuschnittbreite festlegen</translation>
    </message>
    <message>
        <source>Set crop height</source>
        <translation>Zuschnitthöhe festlegen</translation>
    </message>
    <message>
        <source>Custom</source>
        <translation>Eigene</translation>
    </message>
    <message>
        <source>Enable/Disable Crop</source>
        <translation>Zuschnitt ein/aus</translation>
    </message>
    <message>
        <source>Swap Crop Dimensions</source>
        <translation>Zuschnittmaße tauschen</translation>
    </message>
    <message>
        <source>Adjust Crop Units</source>
        <translation>Zuschnitteinheiten anpassen</translation>
    </message>
    <message>
        <source>Lock/Unlock Aspect</source>
        <translation>Verhältnis festhalten/freigeben</translation>
    </message>
    <message>
        <source>Crop Preset Name</source>
        <translation>Name der Zuschnittvorgabe</translation>
    </message>
    <message>
        <source>Enter a name for the crop preset</source>
        <translation>Geben Sie einen Namen für die Zuschnittvorgabe ein</translation>
    </message>
    <message>
        <source>That name is already in the list. Please enter a different name.</source>
        <translation>Dieser Name steht bereits in der Liste. Bitte geben Sie einen anderen Namen ein.</translation>
    </message>
    <message>
        <source>A name can&apos;t contain a semicolon.</source>
        <translation>Ein Name darf kein Semikolon enthalten.</translation>
    </message>
    <message>
        <source>The preset can&apos;t be saved. Please check that your disk is not full.</source>
        <translation>Die Vorgabe kann nicht gespeichert werden. Bitte prüfen Sie, ob der Datenträger voll ist.</translation>
    </message>
</context>
<context>
    <name>Curves</name>
    <message>
        <source>Curves</source>
        <translation>Kurven</translation>
    </message>
    <message>
        <source>Apply Curves</source>
        <translation>Kurven anwenden</translation>
    </message>
    <message>
        <source>RGB</source>
        <translation>RGB</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rot</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Grün</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blau</translation>
    </message>
    <message>
        <source>The histogram of the photo after or before the curves</source>
        <translation>Das Histogramm des Fotos nach oder vor den Kurven</translation>
    </message>
    <message>
        <source>After</source>
        <translation>Nachher</translation>
    </message>
    <message>
        <source>Before</source>
        <translation>Vorher</translation>
    </message>
    <message>
        <source>In</source>
        <translation>Eingabe</translation>
    </message>
    <message>
        <source>Out</source>
        <translation>Ausgabe</translation>
    </message>
    <message>
        <source>Delete the point</source>
        <translation>Punkt löschen</translation>
    </message>
    <message>
        <source>Auto Contrast</source>
        <translation>Autokontrast</translation>
    </message>
    <message>
        <source>Reset this channel</source>
        <translation>Diesen Kanal zurücksetzen</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Zurücksetzen</translation>
    </message>
    <message>
        <source>Reset all channels</source>
        <translation>Alle Kanäle zurücksetzen</translation>
    </message>
    <message>
        <source>Reset All</source>
        <translation>Alles zurücksetzen</translation>
    </message>
    <message>
        <source>The curve to edit</source>
        <translation>Die Kurve, die bearbeitet wird</translation>
    </message>
    <message>
        <source>Input value of the point</source>
        <translation>Eingabewert des Punkts</translation>
    </message>
    <message>
        <source>Output value of the point</source>
        <translation>Ausgabewert des Punkts</translation>
    </message>
</context>
<context>
    <name>CurvesWidget</name>
    <message>
        <source>Copy the curve as text</source>
        <translation>Kurve als Text kopieren</translation>
    </message>
    <message>
        <source>Problem getting version histogram for auto contrast.</source>
        <translation>Das Histogramm der Version für den Autokontrast fehlt.</translation>
    </message>
    <message>
        <source>Curve Point</source>
        <translation>Kurvenpunkt</translation>
    </message>
    <message>
        <source>Set curve point IN value</source>
        <translation>Eingabewert des Kurvenpunkts festlegen</translation>
    </message>
    <message>
        <source>Set curve point OUT value</source>
        <translation>Ausgabewert des Kurvenpunkts festlegen</translation>
    </message>
    <message>
        <source>Delete Curve Point</source>
        <translation>Kurvenpunkt löschen</translation>
    </message>
    <message>
        <source>Reset Curve</source>
        <translation>Kurve zurücksetzen</translation>
    </message>
    <message>
        <source>Auto Contrast</source>
        <translation>Autokontrast</translation>
    </message>
</context>
<context>
    <name>CustomFormatWidget</name>
    <message>
        <source>Layout</source>
        <translation>Layout</translation>
    </message>
</context>
<context>
    <name>DBNewFolderCommand</name>
    <message>
        <source>New Folder</source>
        <translation>Neuer Ordner</translation>
    </message>
</context>
<context>
    <name>DBRemoveEmptyFolderCommand</name>
    <message>
        <source>Remove Empty Folder</source>
        <translation>Leeren Ordner entfernen</translation>
    </message>
</context>
<context>
    <name>DBRenameFolderCommand</name>
    <message>
        <source>Rename catalog folder to: </source>
        <translation>Katalogordner umbenennen in: </translation>
    </message>
</context>
<context>
    <name>DBView</name>
    <message>
        <source>Catalogs</source>
        <translation>Kataloge</translation>
    </message>
    <message>
        <source>Show Subfolders</source>
        <translation>Unterordner zeigen</translation>
    </message>
    <message>
        <source>Move catalog folder</source>
        <translation>Katalogordner verschieben</translation>
    </message>
    <message>
        <source>New Library Folder...</source>
        <translation>Neuer Bibliotheksordner...</translation>
    </message>
    <message>
        <source>Rename</source>
        <translation>Umbenennen</translation>
    </message>
    <message>
        <source>Remove Empty Folder</source>
        <translation>Leeren Ordner entfernen</translation>
    </message>
    <message>
        <source>Open in file manager</source>
        <translation>Im Dateimanager öffnen</translation>
    </message>
    <message>
        <source>Set Movable Paths...</source>
        <translation>Bewegliche Pfade festlegen...</translation>
    </message>
    <message>
        <source>Catalog</source>
        <translation>Katalog</translation>
    </message>
    <message>
        <source>Select the folder that should contain the new one.</source>
        <translation>Wählen Sie den Ordner aus, in dem der neue liegen soll.</translation>
    </message>
    <message>
        <source>New Library Folder</source>
        <translation>Neuer Bibliotheksordner</translation>
    </message>
    <message>
        <source>New Folder:</source>
        <translation>Neuer Ordner:</translation>
    </message>
    <message>
        <source>New Folder</source>
        <translation>Neuer Ordner</translation>
    </message>
    <message>
        <source>Create Folder (%1)</source>
        <translation>Ordner erstellen (%1)</translation>
    </message>
    <message>
        <source>There was a problem with the path.</source>
        <translation>Es gab ein Problem mit dem Pfad.</translation>
    </message>
    <message>
        <source>Select the catalog to close.</source>
        <translation>Wählen Sie den Katalog aus, der geschlossen werden soll.</translation>
    </message>
    <message>
        <source>Select the catalog first.</source>
        <translation>Wählen Sie zuerst den Katalog aus.</translation>
    </message>
    <message>
        <source>Write Standard XMP Files</source>
        <translation>Standard-XMP-Dateien schreiben</translation>
    </message>
    <message>
        <source>Write Glintmark XMP File</source>
        <translation>Glintmark-XMP-Datei schreiben</translation>
    </message>
    <message>
        <source>Selections from more than one database can&apos;t be dragged and dropped</source>
        <translation>Eine Auswahl aus mehreren Datenbanken kann nicht gezogen und abgelegt werden</translation>
    </message>
    <message>
        <source>No copy or move action required.</source>
        <translation>Kopieren oder Verschieben ist nicht nötig.</translation>
    </message>
    <message>
        <source>Move Versions</source>
        <translation>Versionen verschieben</translation>
    </message>
    <message>
        <source>Copy Versions</source>
        <translation>Versionen kopieren</translation>
    </message>
    <message>
        <source>Moving versions</source>
        <translation>Versionen werden verschoben</translation>
    </message>
    <message>
        <source>Copying versions</source>
        <translation>Versionen werden kopiert</translation>
    </message>
    <message>
        <source>Moving catalog folder</source>
        <translation>Katalogordner wird verschoben</translation>
    </message>
    <message>
        <source>These photos stay in their folder on the disk. Hold Ctrl to copy them here.</source>
        <translation>Diese Fotos bleiben in ihrem Ordner auf dem Datenträger. Halten Sie Strg gedrückt, um sie hierher zu kopieren.</translation>
    </message>
    <message>
        <source>Moves the folder to &quot;%1&quot; in the catalog only. On the disk it stays where it is.</source>
        <translation>Verschiebt den Ordner nur im Katalog nach „%1“. Auf dem Datenträger bleibt er, wo er ist.</translation>
    </message>
    <message>
        <source>To have these photos in &quot;%1&quot;, import their folder there: the edits in their XMP files come along.</source>
        <translation>Um diese Fotos in „%1“ zu haben, importieren Sie dort ihren Ordner: Die Bearbeitungen in ihren XMP-Dateien kommen mit.</translation>
    </message>
</context>
<context>
    <name>DSModel</name>
    <message>
        <source>Min</source>
        <translation>Min</translation>
    </message>
    <message>
        <source>Max</source>
        <translation>Max</translation>
    </message>
    <message>
        <source>Med</source>
        <translation>Med</translation>
    </message>
    <message>
        <source>Avg</source>
        <translation>Mittel</translation>
    </message>
    <message>
        <source>R1</source>
        <translation>R1</translation>
    </message>
    <message>
        <source>G1</source>
        <translation>G1</translation>
    </message>
    <message>
        <source>G2</source>
        <translation>G2</translation>
    </message>
    <message>
        <source>B1</source>
        <translation>B1</translation>
    </message>
    <message>
        <source>G*</source>
        <translation>G*</translation>
    </message>
    <message>
        <source>ALL</source>
        <translation>ALLE</translation>
    </message>
</context>
<context>
    <name>DWidgetHeader</name>
    <message>
        <source>Open or close</source>
        <translation>Öffnen oder schließen</translation>
    </message>
    <message>
        <source>Keep at the top of every tab</source>
        <translation>Oben halten, egal welche Registerkarte gewählt ist</translation>
    </message>
</context>
<context>
    <name>DbManager</name>
    <message>
        <source>Disk Full</source>
        <translation>Datenträger voll</translation>
    </message>
    <message>
        <source>The disk with the catalog %1 (%2) is full. Free some space there to open the catalog.</source>
        <translation>Der Datenträger mit dem Katalog %1 (%2) ist voll. Schaffen Sie dort Platz, um den Katalog zu öffnen.</translation>
    </message>
    <message>
        <source>Leave It Closed</source>
        <translation>Geschlossen lassen</translation>
    </message>
    <message>
        <source>Catalog in Use</source>
        <translation>Katalog in Gebrauch</translation>
    </message>
    <message>
        <source>The catalog, %1 (%2:%3) is already in use as %4 (%5:%6).</source>
        <translation>Der Katalog %1 (%2:%3) ist bereits in Gebrauch als %4 (%5:%6).</translation>
    </message>
    <message>
        <source>Catalog Not Found</source>
        <translation>Katalog nicht gefunden</translation>
    </message>
    <message>
        <source>The catalog named %1 (%2:%3) is different from the original catalog created in this location. The catalog will not be used.  If you would like to use the new catalog, please reopen it.</source>
        <translation>Der Katalog %1 (%2:%3) ist ein anderer als der ursprünglich an diesem Ort erstellte. Er wird nicht verwendet.  Wenn Sie den neuen Katalog verwenden möchten, öffnen Sie ihn bitte erneut.</translation>
    </message>
    <message>
        <source>Catalog Missing</source>
        <translation>Katalog fehlt</translation>
    </message>
    <message>
        <source>Could not locate the catalog: %1 (%2:%3)</source>
        <translation>Der Katalog wurde nicht gefunden: %1 (%2:%3)</translation>
    </message>
    <message>
        <source>The catalog (&quot;%1&quot; @ %2) is already in use as &quot;%3&quot; (&quot;%4&quot; @ %5).</source>
        <translation>Der Katalog („%1“ @ %2) ist bereits in Gebrauch als „%3“ („%4“ @ %5).</translation>
    </message>
    <message>
        <source>The disk with %1 is full. Free some space there to start Glintmark.</source>
        <translation>Der Datenträger mit %1 ist voll. Schaffen Sie dort Platz, um Glintmark zu starten.</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Schließen</translation>
    </message>
    <message>
        <source>List of Catalogs</source>
        <translation>Katalogliste</translation>
    </message>
    <message>
        <source>The list of your catalogs (%1) cannot be opened. Please check that the disk is writable and not full.</source>
        <translation>Die Liste Ihrer Kataloge (%1) kann nicht geöffnet werden. Bitte prüfen Sie, ob der Datenträger beschreibbar und nicht voll ist.</translation>
    </message>
    <message>
        <source>The list of your catalogs (%1) cannot be used. Start Glintmark with the option -nuke to make a new one; your catalogs stay as they are and can be opened again.</source>
        <translation>Die Liste Ihrer Kataloge (%1) kann nicht verwendet werden. Starten Sie Glintmark mit der Option -nuke, um eine neue zu erstellen; Ihre Kataloge bleiben unverändert und können wieder geöffnet werden.</translation>
    </message>
    <message>
        <source>Cache Unavailable</source>
        <translation>Cache nicht verfügbar</translation>
    </message>
    <message>
        <source>The cache catalog in %1 cannot be opened. Please check that the disk is writable and not full.</source>
        <translation>Der Cache-Katalog in %1 kann nicht geöffnet werden. Bitte prüfen Sie, ob der Datenträger beschreibbar und nicht voll ist.</translation>
    </message>
    <message>
        <source>The old cache catalog in %1 cannot be removed.</source>
        <translation>Der alte Cache-Katalog in %1 kann nicht entfernt werden.</translation>
    </message>
    <message>
        <source>Created new cache database at: </source>
        <translation>Neue Cache-Datenbank erstellt in: </translation>
    </message>
    <message>
        <source>Unable to create or open a main database in: </source>
        <translation>Hauptdatenbank kann nicht erstellt oder geöffnet werden in: </translation>
    </message>
    <message>
        <source>Open existing Catalog Folder</source>
        <translation>Vorhandenen Katalogordner öffnen</translation>
    </message>
    <message>
        <source>Opened Catalog: </source>
        <translation>Katalog geöffnet: </translation>
    </message>
    <message>
        <source>Cannot open catalog.</source>
        <translation>Der Katalog kann nicht geöffnet werden.</translation>
    </message>
    <message>
        <source>Unable to open a catalog at:
</source>
        <translation>Ein Katalog kann hier nicht geöffnet werden:
</translation>
    </message>
    <message>
        <source>Create and Choose new Catalog Folder</source>
        <translation>Neuen Katalogordner erstellen und wählen</translation>
    </message>
    <message>
        <source>Cannot create a new catalog.</source>
        <translation>Ein neuer Katalog kann nicht erstellt werden.</translation>
    </message>
    <message>
        <source>The folder specified for the new catalog is not empty.
 New Catalog cancelled.

</source>
        <translation>Der für den neuen Katalog angegebene Ordner ist nicht leer.
 Neuer Katalog abgebrochen.

</translation>
    </message>
    <message>
        <source>Unable to create new catalog file.
 New Catalog cancelled.

</source>
        <translation>Die neue Katalogdatei kann nicht erstellt werden.
 Neuer Katalog abgebrochen.

</translation>
    </message>
    <message>
        <source>Created new catalog: </source>
        <translation>Neuer Katalog erstellt: </translation>
    </message>
    <message>
        <source>in use elsewhere</source>
        <translation>anderswo in Gebrauch</translation>
    </message>
    <message>
        <source>disk full</source>
        <translation>Datenträger voll</translation>
    </message>
    <message>
        <source>open from another folder</source>
        <translation>aus anderem Ordner geöffnet</translation>
    </message>
    <message>
        <source>Damaged Catalog</source>
        <translation>Beschädigter Katalog</translation>
    </message>
    <message>
        <source>damaged</source>
        <translation>beschädigt</translation>
    </message>
    <message>
        <source>Damaged Cache</source>
        <translation>Beschädigter Cache</translation>
    </message>
    <message>
        <source>can&apos;t be opened</source>
        <translation>kann nicht geöffnet werden</translation>
    </message>
    <message>
        <source>The catalog in %1 can&apos;t be opened.</source>
        <translation>Der Katalog in %1 kann nicht geöffnet werden.</translation>
    </message>
    <message>
        <source>needs an update</source>
        <translation>muss aktualisiert werden</translation>
    </message>
    <message>
        <source>can&apos;t be written to</source>
        <translation>nicht beschreibbar</translation>
    </message>
    <message>
        <source>The file %2 of the catalog %1 is damaged or missing. If you have a backup of the catalog&apos;s folder, close Glintmark and restore all of it. Otherwise, create a new catalog and import your photos again: they are not harmed, and the changes in their XMP files come with them.</source>
        <translation>Die Datei %2 des Katalogs %1 ist beschädigt oder fehlt. Wenn Sie eine Sicherung des Katalogordners haben, schließen Sie Glintmark und stellen Sie ihn ganz wieder her. Andernfalls legen Sie einen neuen Katalog an und importieren Ihre Fotos noch einmal: Sie sind unversehrt und bringen die Änderungen aus ihren XMP-Dateien mit.</translation>
    </message>
    <message>
        <source>The catalog of the photos that you have browsed on disks is damaged. The next start of Glintmark replaces it by a new one.</source>
        <translation>Der Katalog der Fotos, die Sie auf Datenträgern angesehen haben, ist beschädigt. Beim nächsten Start ersetzt Glintmark ihn durch einen neuen.</translation>
    </message>
    <message>
        <source>another catalog in its place</source>
        <translation>anderer Katalog an seiner Stelle</translation>
    </message>
    <message>
        <source>The catalog of the photos that you have browsed on disks was damaged and has been replaced by a new one. Changes that were never saved in XMP files are missing there. The old one is kept as %1.</source>
        <translation>Der Katalog der Fotos, die Sie auf Datenträgern angesehen haben, war beschädigt und wurde durch einen neuen ersetzt. Änderungen, die nie in XMP-Dateien gespeichert wurden, fehlen dort. Der alte bleibt als %1 erhalten.</translation>
    </message>
    <message>
        <source>The catalog %1 can&apos;t be opened, as its file %2 is only a link. Put the file itself in that place.</source>
        <translation>Der Katalog %1 kann nicht geöffnet werden, da seine Datei %2 nur eine Verknüpfung ist. Legen Sie die Datei selbst an diese Stelle.</translation>
    </message>
    <message>
        <source>a file is only a link</source>
        <translation>eine Datei ist nur eine Verknüpfung</translation>
    </message>
    <message>
        <source>not found</source>
        <translation>nicht gefunden</translation>
    </message>
    <message>
        <source>The catalog in %1 wasn&apos;t found. It opens automatically when its disk is back. If you have moved it, choose File &gt; Open Catalog...</source>
        <translation>Der Katalog in %1 wurde nicht gefunden. Er öffnet sich von selbst, sobald sein Datenträger wieder da ist. Wenn Sie ihn verschoben haben, wählen Sie Datei &gt; Katalog öffnen...</translation>
    </message>
</context>
<context>
    <name>DefaultSettingsPreferencesWidget</name>
    <message>
        <source>Default Settings Files</source>
        <translation>Dateien der Standardeinstellungen</translation>
    </message>
    <message>
        <source>Default Settings Name</source>
        <translation>Name der Standardeinstellungen</translation>
    </message>
    <message>
        <source>View Current...</source>
        <translation>Aktuelle ansehen...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Aktuelle entfernen</translation>
    </message>
    <message>
        <source>Reset Current</source>
        <translation>Aktuelle zurücksetzen</translation>
    </message>
    <message>
        <source>View Default Settings</source>
        <translation>Standardeinstellungen ansehen</translation>
    </message>
    <message>
        <source>Default Settings</source>
        <translation>Standardeinstellungen</translation>
    </message>
    <message>
        <source>These files could not be changed: %1</source>
        <translation>Diese Dateien konnten nicht geändert werden: %1</translation>
    </message>
    <message>
        <source>New photos begin with these settings. To add some, edit a photo and choose Edit &gt; Settings &gt; Save as camera default...</source>
        <translation>Neue Fotos beginnen mit diesen Einstellungen. Um welche hinzuzufügen, bearbeiten Sie ein Foto und wählen Sie Bearbeiten &gt; Einstellungen &gt; Als Kamerastandard speichern...</translation>
    </message>
</context>
<context>
    <name>DeletePrompt</name>
    <message>
        <source>Do not remove master versions</source>
        <translation>Masterversionen nicht entfernen</translation>
    </message>
    <message>
        <source>Delete files</source>
        <translation>Dateien löschen</translation>
    </message>
    <message>
        <source>Confirm Deleting Files</source>
        <translation>Löschen von Dateien bestätigen</translation>
    </message>
    <message>
        <source>Skip master versions.</source>
        <translation>Masterversionen überspringen.</translation>
    </message>
    <message>
        <source>Delete the image file when deleting the master version.</source>
        <translation>Mit der Masterversion auch die Bilddatei löschen.</translation>
    </message>
    <message>
        <source>&lt;b&gt;Do you want to delete the selected versions?&lt;/b&gt;</source>
        <translation>&lt;b&gt;Möchten Sie die ausgewählten Versionen löschen?&lt;/b&gt;</translation>
    </message>
    <message>
        <source>Removing a master version removes &lt;b&gt;ALL of the versions derived from that master version&lt;/b&gt;, even if they are in a different folder.</source>
        <translation>Wenn Sie eine Masterversion entfernen, werden &lt;b&gt;ALLE davon abgeleiteten Versionen&lt;/b&gt; entfernt, auch wenn sie in einem anderen Ordner liegen.</translation>
    </message>
    <message>
        <source>When you delete a master version, you may choose to delete the image file. You could be deleting your only copy of the file.</source>
        <translation>Wenn Sie eine Masterversion löschen, können Sie auch die Bilddatei löschen. Das könnte Ihre einzige Kopie der Datei sein.</translation>
    </message>
</context>
<context>
    <name>DevelPrefs</name>
    <message>
        <source>Raw Processing</source>
        <translation>RAW-Verarbeitung</translation>
    </message>
    <message>
        <source>Black Subtraction</source>
        <translation>Schwarzabzug</translation>
    </message>
    <message>
        <source>Subtract Black level from raw data.</source>
        <translation>Schwarzwert von den RAW-Daten abziehen.</translation>
    </message>
    <message>
        <source>Input Scaling</source>
        <translation>Eingabeskalierung</translation>
    </message>
    <message>
        <source>Scale Raw Data to full range post black op.</source>
        <translation>RAW-Daten nach dem Schwarzabzug auf den vollen Umfang skalieren.</translation>
    </message>
    <message>
        <source>Apply Gains</source>
        <translation>Verstärkung anwenden</translation>
    </message>
    <message>
        <source>Apply WB Gains to raw data.</source>
        <translation>Weißabgleich-Verstärkung auf die RAW-Daten anwenden.</translation>
    </message>
    <message>
        <source>Controls</source>
        <translation>Bedienelemente</translation>
    </message>
    <message>
        <source>Enable Profiler Mode (Requires Restart)</source>
        <translation>Profiler-Modus einschalten (Neustart nötig)</translation>
    </message>
    <message>
        <source>Use Mouse Wheel Up to Zoom In</source>
        <translation>Mausrad nach oben vergrößert</translation>
    </message>
    <message>
        <source>Mouse Wheel Up Zooms in on images and Mouse Wheel Down zooms out.</source>
        <translation>Mausrad nach oben vergrößert Bilder, Mausrad nach unten verkleinert sie.</translation>
    </message>
    <message>
        <source>Show advanced Color Correction controls</source>
        <translation>Erweiterte Regler der Farbkorrektur zeigen</translation>
    </message>
    <message>
        <source>You must restart for changes to take effect.</source>
        <translation>Die Änderungen gelten erst nach einem Neustart.</translation>
    </message>
    <message>
        <source>Argyll CMS</source>
        <translation>Argyll CMS</translation>
    </message>
    <message>
        <source>bin Folder</source>
        <translation>bin-Ordner</translation>
    </message>
    <message>
        <source>Location of the Argyll CMS &apos;bin&apos; folder.</source>
        <translation>Ort des Ordners „bin“ von Argyll CMS.</translation>
    </message>
    <message>
        <source>Select the Argyll CMS &apos;bin&apos; folder.</source>
        <translation>Den Ordner „bin“ von Argyll CMS wählen.</translation>
    </message>
    <message>
        <source>Select the Argyll CMS &apos;bin&apos; Folder</source>
        <translation>Ordner „bin“ von Argyll CMS wählen</translation>
    </message>
    <message>
        <source>ref Folder</source>
        <translation>ref-Ordner</translation>
    </message>
    <message>
        <source>Location of the Argyll CMS &apos;ref&apos; folder.</source>
        <translation>Ort des Ordners „ref“ von Argyll CMS.</translation>
    </message>
    <message>
        <source>Select the Argyll CMS &apos;ref&apos; folder.</source>
        <translation>Den Ordner „ref“ von Argyll CMS wählen.</translation>
    </message>
    <message>
        <source>Select the Argyll CMS &apos;ref&apos; Folder</source>
        <translation>Ordner „ref“ von Argyll CMS wählen</translation>
    </message>
</context>
<context>
    <name>DevelStats</name>
    <message>
        <source>Series</source>
        <translation>Serie</translation>
    </message>
    <message>
        <source>Copy the Series text.</source>
        <translation>Text der Serie kopieren.</translation>
    </message>
    <message>
        <source>Process Center</source>
        <translation>Mitte verarbeiten</translation>
    </message>
    <message>
        <source>Iso:</source>
        <translation>ISO:</translation>
    </message>
    <message>
        <source>Calculate</source>
        <translation>Berechnen</translation>
    </message>
    <message>
        <source>Calc Series</source>
        <translation>Serie berechnen</translation>
    </message>
    <message>
        <source>Iso: %1</source>
        <translation>ISO: %1</translation>
    </message>
</context>
<context>
    <name>DeveloperWidget</name>
    <message>
        <source>Developer</source>
        <translation>Entwickler</translation>
    </message>
</context>
<context>
    <name>DirViewNewFolderCommand</name>
    <message>
        <source>New Folder &apos;%1&apos;</source>
        <translation>Neuer Ordner „%1“</translation>
    </message>
</context>
<context>
    <name>DirViewRemoveEmptyFolderCommand</name>
    <message>
        <source>Remove Folder &apos;%1&apos;</source>
        <translation>Ordner „%1“ entfernen</translation>
    </message>
</context>
<context>
    <name>DirViewRenameFolderCommand</name>
    <message>
        <source>Rename Folder &apos;%1&apos;</source>
        <translation>Ordner „%1“ umbenennen</translation>
    </message>
    <message>
        <source>Unable to rename folder.</source>
        <translation>Der Ordner kann nicht umbenannt werden.</translation>
    </message>
    <message>
        <source>&quot;%1&quot; already exists.</source>
        <translation>„%1“ gibt es bereits.</translation>
    </message>
</context>
<context>
    <name>DirectoryModel</name>
    <message>
        <source>Unreadable Directory</source>
        <translation>Unlesbarer Ordner</translation>
    </message>
</context>
<context>
    <name>DirectoryView</name>
    <message>
        <source>Directory View</source>
        <translation>Ordneransicht</translation>
    </message>
    <message>
        <source>File System</source>
        <translation>Dateisystem</translation>
    </message>
    <message>
        <source>Refresh</source>
        <translation>Aktualisieren</translation>
    </message>
    <message>
        <source>Import Folder...</source>
        <translation>Ordner importieren...</translation>
    </message>
    <message>
        <source>New folder...</source>
        <translation>Neuer Ordner...</translation>
    </message>
    <message>
        <source>Rename folder...</source>
        <translation>Ordner umbenennen...</translation>
    </message>
    <message>
        <source>Remove empty folder</source>
        <translation>Leeren Ordner entfernen</translation>
    </message>
    <message>
        <source>Remove Bookmark</source>
        <translation>Favorit entfernen</translation>
    </message>
    <message>
        <source>Bookmark this folder</source>
        <translation>Ordner zu Favoriten hinzufügen</translation>
    </message>
    <message>
        <source>Create shortcut...</source>
        <translation>Tastenkürzel festlegen...</translation>
    </message>
    <message>
        <source>&quot;%1&quot; can&apos;t be used as a folder name.</source>
        <translation>„%1“ ist als Ordnername nicht möglich.</translation>
    </message>
    <message>
        <source>Create new folder</source>
        <translation>Neuen Ordner erstellen</translation>
    </message>
    <message>
        <source>Please enter a name for the new folder.</source>
        <translation>Bitte geben Sie einen Namen für den neuen Ordner ein.</translation>
    </message>
    <message>
        <source>Rename folder</source>
        <translation>Ordner umbenennen</translation>
    </message>
    <message>
        <source>Please enter a new name for the folder.</source>
        <translation>Bitte geben Sie einen neuen Namen für den Ordner ein.</translation>
    </message>
    <message>
        <source>Confirm delete</source>
        <translation>Löschen bestätigen</translation>
    </message>
    <message>
        <source>Are you sure you want to delete this folder?</source>
        <translation>Möchten Sie diesen Ordner wirklich löschen?</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Abbrechen</translation>
    </message>
    <message>
        <source>No copy or move action required for some versions.</source>
        <translation>Bei einigen Versionen ist Kopieren oder Verschieben nicht nötig.</translation>
    </message>
    <message>
        <source>Move Versions</source>
        <translation>Versionen verschieben</translation>
    </message>
    <message>
        <source>Copy Versions</source>
        <translation>Versionen kopieren</translation>
    </message>
    <message>
        <source>Moving versions</source>
        <translation>Versionen werden verschoben</translation>
    </message>
    <message>
        <source>Copying versions</source>
        <translation>Versionen werden kopiert</translation>
    </message>
    <message>
        <source>The folder %1 doesn&apos;t exist.</source>
        <translation>Es gibt keinen Ordner %1.</translation>
    </message>
    <message>
        <source>The folder isn&apos;t empty.</source>
        <translation>Der Ordner ist nicht leer.</translation>
    </message>
    <message>
        <source>Please use a copy queue output for copying folders.</source>
        <translation>Bitte verwenden Sie zum Kopieren von Ordnern eine Kopierausgabe.</translation>
    </message>
    <message>
        <source>The folder &quot;%1&quot; is in %2 now.</source>
        <translation>Der Ordner „%1“ liegt jetzt in %2.</translation>
    </message>
    <message>
        <source>Move the folder &quot;%1&quot; on the disk?</source>
        <translation>Den Ordner „%1“ auf dem Datenträger verschieben?</translation>
    </message>
    <message>
        <source>It goes to %1, with all files and folders in it.</source>
        <translation>Er kommt nach %1, mit allen Dateien und Ordnern darin.</translation>
    </message>
    <message>
        <source>Move</source>
        <translation>Verschieben</translation>
    </message>
</context>
<context>
    <name>DisplayPreferencesWidget</name>
    <message>
        <source> Display </source>
        <translation> Anzeige </translation>
    </message>
    <message>
        <source>Background: Preview Panel</source>
        <translation>Hintergrund: Vorschaubereich</translation>
    </message>
    <message>
        <source>Color in Preview Panel display area.</source>
        <translation>Farbe der Anzeigefläche im Vorschaubereich.</translation>
    </message>
    <message>
        <source>Shadow Warning</source>
        <translation>Tiefenwarnung</translation>
    </message>
    <message>
        <source>Show pixels below this value when Clipping Warning is enabled.</source>
        <translation>Pixel unter diesem Wert zeigen, wenn die Clipping-Warnung eingeschaltet ist.</translation>
    </message>
    <message>
        <source>Highlight Warning</source>
        <translation>Lichterwarnung</translation>
    </message>
    <message>
        <source>Show pixels above this value when Clipping Warning is enabled.</source>
        <translation>Pixel über diesem Wert zeigen, wenn die Clipping-Warnung eingeschaltet ist.</translation>
    </message>
    <message>
        <source>Maximum number of images in Multi-Image View</source>
        <translation>Höchstzahl an Bildern in der Mehrbildansicht</translation>
    </message>
    <message>
        <source>Preview Panel will display up to this number of selected Versions.  Toggle Multi-Image View  mode to apply the changes.</source>
        <translation>Der Vorschaubereich zeigt höchstens so viele ausgewählte Versionen.  Schalten Sie die Mehrbildansicht aus und ein, um die Änderung zu übernehmen.</translation>
    </message>
    <message>
        <source>EXIF Viewer uses Metadata Set</source>
        <translation>Metadatensatz der EXIF-Anzeige</translation>
    </message>
    <message>
        <source>Display formats for dates</source>
        <translation>Anzeigeformat für Datumsangaben</translation>
    </message>
    <message>
        <source>&lt;p&gt;Sets the format for date displays.&lt;/p&gt;&lt;table&gt;&lt;tr&gt;&lt;td&gt;d, dd&lt;/td&gt;&lt;td&gt;day of the month&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;ddd, dddd&lt;/td&gt;&lt;td&gt;name of the day&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;M, MM&lt;/td&gt;&lt;td&gt;number of the month&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;MMM, MMMM&lt;/td&gt;&lt;td&gt;name of the month&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;yy, yyyy&lt;/td&gt;&lt;td&gt;year&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;h, hh, H, HH&lt;/td&gt;&lt;td&gt;hour&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;m, mm&lt;/td&gt;&lt;td&gt;minute&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;s, ss&lt;/td&gt;&lt;td&gt;second&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;z, zzz&lt;/td&gt;&lt;td&gt;milliseconds&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;A, a&lt;/td&gt;&lt;td&gt;AM or PM, in capitals or small letters&lt;/td&gt;&lt;/tr&gt;&lt;/table&gt;</source>
        <translation>&lt;p&gt;Legt fest, wie Datumsangaben angezeigt werden.&lt;/p&gt;&lt;table&gt;&lt;tr&gt;&lt;td&gt;d, dd&lt;/td&gt;&lt;td&gt;Tag des Monats&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;ddd, dddd&lt;/td&gt;&lt;td&gt;Name des Tages&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;M, MM&lt;/td&gt;&lt;td&gt;Nummer des Monats&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;MMM, MMMM&lt;/td&gt;&lt;td&gt;Name des Monats&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;yy, yyyy&lt;/td&gt;&lt;td&gt;Jahr&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;h, hh, H, HH&lt;/td&gt;&lt;td&gt;Stunde&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;m, mm&lt;/td&gt;&lt;td&gt;Minute&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;s, ss&lt;/td&gt;&lt;td&gt;Sekunde&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;z, zzz&lt;/td&gt;&lt;td&gt;Millisekunden&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;A, a&lt;/td&gt;&lt;td&gt;AM oder PM, in Groß- oder Kleinbuchstaben&lt;/td&gt;&lt;/tr&gt;&lt;/table&gt;</translation>
    </message>
    <message>
        <source>Metadata Viewer updates on mouse over</source>
        <translation>Metadatenanzeige folgt dem Mauszeiger</translation>
    </message>
    <message>
        <source>Use round shape for Magnifier (uncheck for rectangle shape)</source>
        <translation>Runde Lupe verwenden (ausgeschaltet: rechteckig)</translation>
    </message>
    <message>
        <source>Mark the checkbox to use a round Magnifier; unmark to use a rectangular Magnifier.</source>
        <translation>Einschalten für eine runde Lupe, ausschalten für eine rechteckige.</translation>
    </message>
    <message>
        <source>Highlight Alternating Rows *</source>
        <translation>Zeilen abwechselnd hervorheben *</translation>
    </message>
    <message>
        <source>Alternate row color in lists (such as Folders and Presets).</source>
        <translation>Zeilenfarbe in Listen (etwa Ordner und Vorgaben) abwechseln.</translation>
    </message>
    <message>
        <source>Use smaller fonts and icons*</source>
        <translation>Kleinere Schriften und Symbole verwenden*</translation>
    </message>
    <message>
        <source>Use smaller fonts and icons for a better view on smaller screens. Restart the application to apply the changes.</source>
        <translation>Kleinere Schriften und Symbole für kleinere Bildschirme verwenden. Starten Sie das Programm neu, um die Änderungen zu übernehmen.</translation>
    </message>
    <message>
        <source>Maintain zoom when switching images</source>
        <translation>Zoom beim Bildwechsel beibehalten</translation>
    </message>
    <message>
        <source>Use animation for image zoom</source>
        <translation>Bildzoom animieren</translation>
    </message>
    <message>
        <source>Show only high quality previews</source>
        <translation>Nur hochwertige Vorschauen zeigen</translation>
    </message>
    <message>
        <source>Show filename on thumbnails</source>
        <translation>Dateinamen auf Miniaturen zeigen</translation>
    </message>
</context>
<context>
    <name>DummyPaletteEditingWidget</name>
    <message>
        <source>Form</source>
        <translation>Formular</translation>
    </message>
    <message>
        <source>&lt;p&gt;This widget is never used in the program&apos;s interface. It is only built to read the palette that is edited here in Designer.&lt;/p&gt;</source>
        <translation>&lt;p&gt;Dieses Element erscheint nie in der Programmoberfläche. Es dient nur dazu, die Palette zu lesen, die hier im Designer bearbeitet wird.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Button 1</source>
        <translation>Schaltfläche 1</translation>
    </message>
    <message>
        <source>Button 2</source>
        <translation>Schaltfläche 2</translation>
    </message>
    <message>
        <source>Disabled Button</source>
        <translation>Deaktivierte Schaltfläche</translation>
    </message>
    <message>
        <source>This is a QLabel.</source>
        <translation>Dies ist ein QLabel.</translation>
    </message>
</context>
<context>
    <name>ExportActions</name>
    <message>
        <source>Send to Batch</source>
        <translation>An Batch senden</translation>
    </message>
    <message>
        <source>Send to Print Batch</source>
        <translation>An Druck-Batch senden</translation>
    </message>
    <message>
        <source>Export</source>
        <translation>Exportieren</translation>
    </message>
    <message>
        <source>Send selected files to batch</source>
        <translation>Ausgewählte Dateien an Batch senden</translation>
    </message>
    <message>
        <source>Send selected files to print</source>
        <translation>Ausgewählte Dateien an Druck senden</translation>
    </message>
    <message>
        <source>DNG Export</source>
        <translation>DNG-Export</translation>
    </message>
    <message>
        <source>Batch Convert...</source>
        <translation>Batch-Konvertierung...</translation>
    </message>
    <message>
        <source>%1 can&apos;t be written.</source>
        <translation>%1 kann nicht geschrieben werden.</translation>
    </message>
    <message>
        <source>%1 (include subfolders)</source>
        <translation>%1 (mit Unterordnern)</translation>
    </message>
    <message>
        <source>%1 (no subfolders)</source>
        <translation>%1 (ohne Unterordner)</translation>
    </message>
</context>
<context>
    <name>ExportTabWidget</name>
    <message>
        <source>Add an output</source>
        <translation>Ausgabe hinzufügen</translation>
    </message>
</context>
<context>
    <name>Exposure</name>
    <message>
        <source>Exposure</source>
        <translation>Belichtung</translation>
    </message>
    <message>
        <source> EV</source>
        <translation> EV</translation>
    </message>
    <message>
        <source>Contrast</source>
        <translation>Kontrast</translation>
    </message>
    <message>
        <source>Highlight Recovery</source>
        <translation>Lichter retten</translation>
    </message>
    <message>
        <source>Fill Light</source>
        <translation>Aufhellen</translation>
    </message>
    <message>
        <source>Fill Range</source>
        <translation>Aufhellbereich</translation>
    </message>
    <message>
        <source> %</source>
        <translation> %</translation>
    </message>
    <message>
        <source>Black Point</source>
        <translation>Schwarzpunkt</translation>
    </message>
    <message>
        <source>Stretch the tones over the full range</source>
        <translation>Töne auf den vollen Umfang strecken</translation>
    </message>
    <message>
        <source>Auto Levels</source>
        <translation>Auto-Tonwerte</translation>
    </message>
    <message>
        <source>Clip Shadows</source>
        <translation>Tiefen kappen</translation>
    </message>
    <message>
        <source>Clip Highlights</source>
        <translation>Lichter kappen</translation>
    </message>
    <message>
        <source>How bright a tone can be and still be lightened</source>
        <translation>Wie hell ein Ton sein darf, damit er aufgehellt wird</translation>
    </message>
</context>
<context>
    <name>ExternalAppDialog</name>
    <message>
        <source>Choose External Application</source>
        <translation>Externes Programm wählen</translation>
    </message>
    <message>
        <source>Application</source>
        <translation>Programm</translation>
    </message>
    <message>
        <source>Select...</source>
        <translation>Auswählen...</translation>
    </message>
    <message>
        <source>Selects an external viewing program </source>
        <translation>Wählt ein externes Anzeigeprogramm aus </translation>
    </message>
    <message>
        <source>Application arguments</source>
        <translation>Programmargumente</translation>
    </message>
    <message>
        <source>Command line to pass to the selected application.  %1 represents the output filename</source>
        <translation>Befehlszeile für das ausgewählte Programm.  %1 steht für den Namen der Ausgabedatei</translation>
    </message>
    <message>
        <source>Default</source>
        <translation>Standard</translation>
    </message>
    <message>
        <source>Reset the command line to the default</source>
        <translation>Befehlszeile auf den Standard zurücksetzen</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Zurücksetzen</translation>
    </message>
    <message>
        <source>Reset this dialog to default</source>
        <translation>Diesen Dialog auf den Standard zurücksetzen</translation>
    </message>
    <message>
        <source>Please choose an external application to use.</source>
        <translation>Bitte wählen Sie ein externes Programm.</translation>
    </message>
    <message>
        <source>Applications (* *.sh);;All files (* *.*)</source>
        <translation>Programme (* *.sh);;Alle Dateien (* *.*)</translation>
    </message>
</context>
<context>
    <name>ExternalEditor</name>
    <message>
        <source>Edit with %1...</source>
        <translation>Mit %1 bearbeiten...</translation>
    </message>
    <message>
        <source>External Editor</source>
        <translation>Externer Editor</translation>
    </message>
    <message>
        <source>The editor can&apos;t be started. The photos were saved next to their originals:</source>
        <translation>Der Editor kann nicht gestartet werden. Die Fotos liegen neben ihren Originalen:</translation>
    </message>
    <message>
        <source>Unable to launch Glintmark HDR. Please verify that it is installed and try again.</source>
        <translation>Glintmark HDR kann nicht gestartet werden. Bitte prüfen Sie, ob es installiert ist, und versuchen Sie es noch einmal.</translation>
    </message>
    <message>
        <source>The editor is not configured.</source>
        <translation>Der Editor ist nicht eingerichtet.</translation>
    </message>
    <message>
        <source>The editor can be configured in the Preferences. Would you like to configure it now?</source>
        <translation>Der Editor kann in den Voreinstellungen eingerichtet werden. Möchten Sie ihn jetzt einrichten?</translation>
    </message>
    <message>
        <source>Preferences...</source>
        <translation>Voreinstellungen...</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Abbrechen</translation>
    </message>
    <message>
        <source>Edit with External Editor...</source>
        <translation>Mit externem Editor bearbeiten...</translation>
    </message>
</context>
<context>
    <name>ExternalEditorWidget</name>
    <message>
        <source>External Editor</source>
        <translation>Externer Editor</translation>
    </message>
    <message>
        <source>Choose...</source>
        <translation>Wählen...</translation>
    </message>
    <message>
        <source>Remove Editor</source>
        <translation>Editor entfernen</translation>
    </message>
    <message>
        <source>Editor:</source>
        <translation>Editor:</translation>
    </message>
    <message>
        <source>File Format:</source>
        <translation>Dateiformat:</translation>
    </message>
    <message>
        <source>TIFF (8-bit)</source>
        <translation>TIFF (8 Bit)</translation>
    </message>
    <message>
        <source>TIFF (16-bit)</source>
        <translation>TIFF (16 Bit)</translation>
    </message>
    <message>
        <source>Color Space:</source>
        <translation>Farbraum:</translation>
    </message>
    <message>
        <source>dpi</source>
        <translation>dpi</translation>
    </message>
    <message>
        <source>Select External Editor</source>
        <translation>Externen Editor auswählen</translation>
    </message>
    <message>
        <source>Applications (* *.sh);; All Files (* *.*)</source>
        <translation>Programme (* *.sh);; Alle Dateien (* *.*)</translation>
    </message>
</context>
<context>
    <name>FileCommands</name>
    <message>
        <source>All Files (*)</source>
        <translation>Alle Dateien (*)</translation>
    </message>
    <message>
        <source>Older work queues (*.work)</source>
        <translation>Ältere Warteschlangen (*.work)</translation>
    </message>
    <message>
        <source>Select files to open</source>
        <translation>Dateien zum Öffnen auswählen</translation>
    </message>
    <message>
        <source>Select a list of keywords</source>
        <translation>Stichwortliste auswählen</translation>
    </message>
    <message>
        <source>Text Files (*.txt);;All Files (*)</source>
        <translation>Textdateien (*.txt);;Alle Dateien (*)</translation>
    </message>
    <message>
        <source>the catalog can&apos;t be written to</source>
        <translation>der Katalog kann nicht beschrieben werden</translation>
    </message>
    <message>
        <source>Import Keywords</source>
        <translation>Stichwörter importieren</translation>
    </message>
    <message>
        <source>The keywords of &quot;%1&quot; could not be imported: %2</source>
        <translation>Die Stichwörter aus „%1“ konnten nicht importiert werden: %2</translation>
    </message>
    <message>
        <source>The keywords have been imported. They are suggested as you type.</source>
        <translation>Die Stichwörter wurden importiert. Sie werden beim Tippen vorgeschlagen.</translation>
    </message>
</context>
<context>
    <name>FileDownloadBatch</name>
    <message>
        <source>Download</source>
        <translation>Herunterladen</translation>
    </message>
</context>
<context>
    <name>FilePrintBatch</name>
    <message>
        <source>Print</source>
        <translation>Drucken</translation>
    </message>
</context>
<context>
    <name>FileUtils</name>
    <message>
        <source>Yes</source>
        <translation>Ja</translation>
    </message>
    <message>
        <source>Yes to all</source>
        <translation>Ja, alle</translation>
    </message>
    <message>
        <source>No</source>
        <translation>Nein</translation>
    </message>
    <message>
        <source>No to all</source>
        <translation>Nein, keine</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Abbrechen</translation>
    </message>
    <message>
        <source>Replace File</source>
        <translation>Datei ersetzen</translation>
    </message>
    <message>
        <source>Do you want to replace the existing file?</source>
        <translation>Möchten Sie die vorhandene Datei ersetzen?</translation>
    </message>
    <message>
        <source>The folder already contains a file named:
 %1</source>
        <translation>Der Ordner enthält bereits eine Datei mit dem Namen:
 %1</translation>
    </message>
</context>
<context>
    <name>FilterControls</name>
    <message>
        <source>Filter</source>
        <translation>Filter</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Bewertung</translation>
    </message>
    <message>
        <source>Label</source>
        <translation>Etikett</translation>
    </message>
    <message>
        <source>Flag</source>
        <translation>Markierung</translation>
    </message>
    <message>
        <source>Filtering by </source>
        <translation>Gefiltert nach </translation>
    </message>
    <message>
        <source> or </source>
        <translation> oder </translation>
    </message>
    <message>
        <source> and </source>
        <translation> und </translation>
    </message>
    <message>
        <source>Show Filter Tool</source>
        <translation>Filterwerkzeug zeigen</translation>
    </message>
</context>
<context>
    <name>FilterWidget</name>
    <message>
        <source>No stars</source>
        <translation>Keine Sterne</translation>
    </message>
    <message>
        <source>1 star</source>
        <translation>1 Stern</translation>
    </message>
    <message>
        <source>2 stars</source>
        <translation>2 Sterne</translation>
    </message>
    <message>
        <source>3 stars</source>
        <translation>3 Sterne</translation>
    </message>
    <message>
        <source>4 stars</source>
        <translation>4 Sterne</translation>
    </message>
    <message>
        <source>5 stars</source>
        <translation>5 Sterne</translation>
    </message>
    <message>
        <source>No label</source>
        <translation>Kein Etikett</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rot</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Gelb</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Grün</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blau</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Violett</translation>
    </message>
    <message>
        <source>No flag</source>
        <translation>Keine Markierung</translation>
    </message>
    <message>
        <source>Pick</source>
        <translation>Gewählt</translation>
    </message>
    <message>
        <source>Reject</source>
        <translation>Abgelehnt</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Bewertung</translation>
    </message>
    <message>
        <source>Equals</source>
        <translation>Gleich</translation>
    </message>
    <message>
        <source>Less than or equals</source>
        <translation>Kleiner oder gleich</translation>
    </message>
    <message>
        <source>More than or equals</source>
        <translation>Größer oder gleich</translation>
    </message>
    <message>
        <source>Label</source>
        <translation>Etikett</translation>
    </message>
    <message>
        <source>Does not equal</source>
        <translation>Ungleich</translation>
    </message>
    <message>
        <source>Flag</source>
        <translation>Markierung</translation>
    </message>
    <message>
        <source>Always show selected versions</source>
        <translation>Ausgewählte Versionen immer zeigen</translation>
    </message>
    <message>
        <source>Require all of the conditions above (uncheck for &apos;any&apos;)</source>
        <translation>Alle Bedingungen oben müssen erfüllt sein (ausgeschaltet: eine davon)</translation>
    </message>
</context>
<context>
    <name>FixedFormatWidget</name>
    <message>
        <source>Other</source>
        <translation>Andere</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>Größe</translation>
    </message>
    <message>
        <source>Width</source>
        <translation>Breite</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>Höhe</translation>
    </message>
    <message>
        <source>Spacing</source>
        <translation>Abstand</translation>
    </message>
</context>
<context>
    <name>FolderImportAsset</name>
    <message>
        <source>Scan</source>
        <translation>Einlesen</translation>
    </message>
    <message>
        <source>Import</source>
        <translation>Import</translation>
    </message>
    <message>
        <source>The import settings are damaged. No photos were changed.</source>
        <translation>Die Importeinstellungen sind beschädigt. Kein Foto wurde angerührt.</translation>
    </message>
    <message>
        <source>The batch %1 that should receive the photos does not exist. Nothing was imported.</source>
        <translation>Den Batch %1, der die Fotos aufnehmen soll, gibt es nicht. Nichts wurde importiert.</translation>
    </message>
    <message>
        <source>The catalog folder that should receive the photos no longer exists. Nothing was imported.</source>
        <translation>Der Ordner, der die Fotos aufnehmen sollte, ist nicht mehr im Katalog. Nichts wurde importiert.</translation>
    </message>
    <message>
        <source>The folder %1 doesn&apos;t exist. Nothing was imported.</source>
        <translation>Es gibt keinen Ordner %1. Nichts wurde importiert.</translation>
    </message>
    <message>
        <source>and %1 more</source>
        <translation>und %1 weitere</translation>
    </message>
    <message>
        <source>These files were not imported:</source>
        <translation>Diese Dateien wurden nicht importiert:</translation>
    </message>
    <message>
        <source>Unable to move file to Library.
</source>
        <translation>Die Datei kann nicht in die Bibliothek verschoben werden.
</translation>
    </message>
    <message>
        <source>Unable to copy file to Library.
</source>
        <translation>Die Datei kann nicht in die Bibliothek kopiert werden.
</translation>
    </message>
    <message>
        <source>Importing folder: </source>
        <translation>Ordner wird importiert: </translation>
    </message>
    <message>
        <source>Retry</source>
        <translation>Wiederholen</translation>
    </message>
    <message>
        <source>Ignore</source>
        <translation>Ignorieren</translation>
    </message>
    <message>
        <source>Abort</source>
        <translation>Abbrechen</translation>
    </message>
    <message>
        <source>The disk with %1 is full. The import waits until you free some space there. If you stop it now, it continues the next time Glintmark starts.</source>
        <translation>Der Datenträger mit %1 ist voll. Der Import wartet, bis Sie dort Platz geschaffen haben. Wenn Sie ihn jetzt anhalten, geht er beim nächsten Start von Glintmark weiter.</translation>
    </message>
    <message>
        <source>Stop</source>
        <translation>Anhalten</translation>
    </message>
    <message>
        <source>The folder %1 can&apos;t be created.</source>
        <translation>Der Ordner %1 kann nicht erstellt werden.</translation>
    </message>
    <message>
        <source>Its folder can&apos;t be added to the catalog.</source>
        <translation>Der Ordner der Datei kann nicht zum Katalog hinzugefügt werden.</translation>
    </message>
    <message>
        <source>It can&apos;t be added to the catalog.</source>
        <translation>Sie kann nicht zum Katalog hinzugefügt werden.</translation>
    </message>
    <message>
        <source>The folder can&apos;t be read.</source>
        <translation>Der Ordner kann nicht gelesen werden.</translation>
    </message>
    <message>
        <source>Files of this kind can&apos;t be opened.</source>
        <translation>Dateien dieser Art können nicht geöffnet werden.</translation>
    </message>
    <message>
        <source>The file can&apos;t be opened: %1</source>
        <translation>Die Datei kann nicht geöffnet werden: %1</translation>
    </message>
    <message>
        <source>Photos of this kind can&apos;t be read.</source>
        <translation>Fotos dieser Art können nicht gelesen werden.</translation>
    </message>
    <message>
        <source>The file can&apos;t be read.</source>
        <translation>Die Datei kann nicht gelesen werden.</translation>
    </message>
    <message>
        <source>The image size, %1 x %2, isn&apos;t supported.</source>
        <translation>Die Bildgröße, %1 x %2, wird nicht unterstützt.</translation>
    </message>
    <message>
        <source>There is not enough memory to read it.</source>
        <translation>Der Arbeitsspeicher reicht nicht, um sie zu lesen.</translation>
    </message>
    <message>
        <source>Changed by another program</source>
        <translation>Von anderem Programm geändert</translation>
    </message>
    <message>
        <source>The catalog can&apos;t read it.</source>
        <translation>Der Katalog kann sie nicht lesen.</translation>
    </message>
    <message>
        <source>It has changed and can no longer be read.</source>
        <translation>Sie wurde geändert und kann nicht mehr gelesen werden.</translation>
    </message>
    <message>
        <source>Its sidecar file can&apos;t be read.</source>
        <translation>Die Begleitdatei kann nicht gelesen werden.</translation>
    </message>
    <message>
        <source>The file is gone.</source>
        <translation>Die Datei ist nicht mehr da.</translation>
    </message>
    <message>
        <source>The file could not be copied.</source>
        <translation>Die Datei konnte nicht kopiert werden.</translation>
    </message>
    <message>
        <source>The file belongs to a catalog. Move it in the Catalogs panel instead.</source>
        <translation>Sie gehört zu einem Katalog. Verschieben Sie sie unter „Kataloge“.</translation>
    </message>
    <message>
        <source>Its name can&apos;t be read. Rename it first.</source>
        <translation>Der Name ist nicht lesbar. Benennen Sie die Datei erst um.</translation>
    </message>
</context>
<context>
    <name>FolderShortcuts</name>
    <message>
        <source>Folder Shortcuts</source>
        <translation>Tastenkürzel für Ordner</translation>
    </message>
    <message>
        <source>A folder with such a name can&apos;t have a shortcut: %1</source>
        <translation>Ein Ordner mit einem solchen Namen kann kein Tastenkürzel haben: %1</translation>
    </message>
    <message>
        <source>The folder shortcuts could not be saved: %1</source>
        <translation>Die Tastenkürzel für Ordner konnten nicht gespeichert werden: %1</translation>
    </message>
</context>
<context>
    <name>FramelessDialog</name>
    <message>
        <source>Tamex Glintmark</source>
        <translation>Tamex Glintmark</translation>
    </message>
    <message>
        <source>Minimize</source>
        <translation>Minimieren</translation>
    </message>
    <message>
        <source>Maximize</source>
        <translation>Maximieren</translation>
    </message>
    <message>
        <source>Restore</source>
        <translation>Wiederherstellen</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Schließen</translation>
    </message>
</context>
<context>
    <name>GeneralPreferencesWidget</name>
    <message>
        <source>General </source>
        <translation>Allgemein </translation>
    </message>
    <message>
        <source>Language *</source>
        <translation>Sprache *</translation>
    </message>
    <message>
        <source>English</source>
        <translation>Englisch</translation>
    </message>
    <message>
        <source>German</source>
        <translation>Deutsch</translation>
    </message>
    <message>
        <source>French</source>
        <translation>Französisch</translation>
    </message>
    <message>
        <source>Italian</source>
        <translation>Italienisch</translation>
    </message>
    <message>
        <source>Dutch</source>
        <translation>Niederländisch</translation>
    </message>
    <message>
        <source>Japanese</source>
        <translation>Japanisch</translation>
    </message>
    <message>
        <source>User Folder Location *</source>
        <translation>Ort des Benutzerordners *</translation>
    </message>
    <message>
        <source>Choose a storage location for Glintmark 2 user data</source>
        <translation>Speicherort für die Benutzerdaten von Glintmark 2 wählen</translation>
    </message>
    <message>
        <source>Default Catalog Location *</source>
        <translation>Standardort für Kataloge *</translation>
    </message>
    <message>
        <source>Choose a default location for Glintmark 2 Catalogs</source>
        <translation>Standardort für Kataloge von Glintmark 2 wählen</translation>
    </message>
    <message>
        <source>Default sample size for tools</source>
        <translation>Standardgröße des Messfelds</translation>
    </message>
    <message>
        <source>Radius around tool pointer</source>
        <translation>Radius um den Werkzeugzeiger</translation>
    </message>
    <message>
        <source>Large</source>
        <translation>Groß</translation>
    </message>
    <message>
        <source>Medium</source>
        <translation>Mittel</translation>
    </message>
    <message>
        <source>Small</source>
        <translation>Klein</translation>
    </message>
    <message>
        <source>Allow automatic Glintmark .xmp creation for photos in Catalogs</source>
        <translation>Glintmark-XMP-Dateien für Fotos in Katalogen automatisch erstellen</translation>
    </message>
    <message>
        <source>Allow Glintmark 2 to create Glintmark .xmp files for photos that are in Catalogs.</source>
        <translation>Glintmark 2 darf Glintmark-XMP-Dateien für Fotos in Katalogen erstellen.</translation>
    </message>
    <message>
        <source>Allow Glintmark 2 to check for program updates on startup</source>
        <translation>Glintmark 2 darf beim Start nach Updates suchen</translation>
    </message>
    <message>
        <source>Open collapsed panels by positioning the pointer over them *</source>
        <translation>Eingeklappte Bedienfelder öffnen, wenn der Zeiger darüber steht *</translation>
    </message>
    <message>
        <source>Allow collapsed panels to open when you hover over the side panel tabs.</source>
        <translation>Eingeklappte Bedienfelder öffnen sich, wenn der Zeiger über den seitlichen Registerkarten steht.</translation>
    </message>
    <message>
        <source>Delay pointer action (seconds)</source>
        <translation>Verzögerung der Zeigeraktion (Sekunden)</translation>
    </message>
    <message>
        <source>Time delay before areas of the application activate when the pointer is positioned over them (hover).</source>
        <translation>Zeit, bis Programmbereiche reagieren, wenn der Zeiger darüber steht.</translation>
    </message>
    <message>
        <source>Re-enable all warning dialogs</source>
        <translation>Alle Warnungen wieder einschalten</translation>
    </message>
    <message>
        <source>&lt;p&gt;Warning dialogs can be deactivated.  Press this button to re-enable all warnings.&lt;/p&gt;</source>
        <translation>&lt;p&gt;Warnungen lassen sich ausschalten.  Mit dieser Schaltfläche schalten Sie alle wieder ein.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Reset default files *</source>
        <translation>Standarddateien zurücksetzen *</translation>
    </message>
    <message>
        <source>&lt;p&gt;Restore the default settings, including batches, presets, and other application settings.  This does not affect batches and settings that you have created.&lt;/p&gt;</source>
        <translation>&lt;p&gt;Standardeinstellungen wiederherstellen, auch Batches, Vorgaben und andere Programmeinstellungen.  Selbst erstellte Batches und Einstellungen bleiben erhalten.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Browse...</source>
        <translation>Durchsuchen...</translation>
    </message>
    <message>
        <source>Language Changed</source>
        <translation>Sprache geändert</translation>
    </message>
    <message>
        <source>Please restart the application to apply the language changes.</source>
        <translation>Bitte starten Sie das Programm neu, um die Sprache zu wechseln.</translation>
    </message>
    <message>
        <source>Cancel Language Change</source>
        <translation>Sprachwechsel abbrechen</translation>
    </message>
    <message>
        <source>Restart Now</source>
        <translation>Jetzt neu starten</translation>
    </message>
    <message>
        <source>No update server is set up for this copy of Glintmark 2.</source>
        <translation>Für diese Kopie von Glintmark 2 ist kein Update-Server eingerichtet.</translation>
    </message>
</context>
<context>
    <name>GetHelp</name>
    <message>
        <source>Glintmark 2</source>
        <translation>Glintmark 2</translation>
    </message>
    <message>
        <source>Loading help, please wait.</source>
        <translation>Die Hilfe wird geladen, bitte warten.</translation>
    </message>
    <message>
        <source>Help</source>
        <translation>Hilfe</translation>
    </message>
    <message>
        <source>The help is not installed.</source>
        <translation>Die Hilfe ist nicht installiert.</translation>
    </message>
    <message>
        <source>Could not open a web browser to show %1</source>
        <translation>Es konnte kein Webbrowser gestartet werden, um %1 zu zeigen</translation>
    </message>
</context>
<context>
    <name>HelpCommands</name>
    <message>
        <source>Glintmark 2 Learning Center</source>
        <translation>Lernzentrum von Glintmark 2</translation>
    </message>
    <message>
        <source>No learning center is set up for this copy of Glintmark 2.</source>
        <translation>Für diese Kopie von Glintmark 2 ist kein Lernzentrum eingerichtet.</translation>
    </message>
</context>
<context>
    <name>Histogram</name>
    <message>
        <source>Histogram</source>
        <translation>Histogramm</translation>
    </message>
</context>
<context>
    <name>HotkeyDialog</name>
    <message>
        <source>none</source>
        <translation>keines</translation>
    </message>
    <message>
        <source>Set shortcut</source>
        <translation>Tastenkürzel festlegen</translation>
    </message>
    <message>
        <source>New shortcut:</source>
        <translation>Neues Tastenkürzel:</translation>
    </message>
    <message>
        <source>Ctrl+</source>
        <translation>Strg+</translation>
    </message>
    <message>
        <source>Alt+</source>
        <translation>Alt+</translation>
    </message>
    <message>
        <source>Shift+</source>
        <translation>Umschalt+</translation>
    </message>
    <message>
        <source> (already in use)</source>
        <translation> (bereits vergeben)</translation>
    </message>
</context>
<context>
    <name>IPropertyCell</name>
    <message>
        <source>no suggestions available</source>
        <translation>keine Vorschläge vorhanden</translation>
    </message>
</context>
<context>
    <name>ImageItem</name>
    <message>
        <source>The file can&apos;t be read: this is only its preview.</source>
        <translation>Die Datei kann nicht gelesen werden: Dies ist nur ihre Vorschau.</translation>
    </message>
    <message>
        <source>The file is damaged: a part of the picture is missing.</source>
        <translation>Die Datei ist beschädigt: Ein Teil des Bildes fehlt.</translation>
    </message>
    <message>
        <source>No Image Available</source>
        <translation>Kein Bild vorhanden</translation>
    </message>
    <message>
        <source>Add Circular Region</source>
        <translation>Kreisbereich hinzufügen</translation>
    </message>
    <message>
        <source>Add Polygonal Region</source>
        <translation>Polygonbereich hinzufügen</translation>
    </message>
    <message>
        <source>Add Curved Region</source>
        <translation>Kurvenbereich hinzufügen</translation>
    </message>
    <message>
        <source>Add Brush Region</source>
        <translation>Pinselbereich hinzufügen</translation>
    </message>
    <message>
        <source>Add Adjust or Heal/Clone layer to start.</source>
        <translation>Fügen Sie zuerst eine Ebene zum Anpassen oder zum Reparieren/Klonen hinzu.</translation>
    </message>
    <message>
        <source>Region Limit</source>
        <translation>Zu viele Bereiche</translation>
    </message>
    <message>
        <source>You&apos;ve reached the maximum number of regions allowed.</source>
        <translation>Die Höchstzahl an Bereichen ist erreicht.</translation>
    </message>
    <message>
        <source>Set Click White Balance</source>
        <translation>Weißabgleich mit Pipette setzen</translation>
    </message>
    <message>
        <source>Set Curves White Point</source>
        <translation>Weißpunkt der Kurven setzen</translation>
    </message>
    <message>
        <source>Set Curves Black Point</source>
        <translation>Schwarzpunkt der Kurven setzen</translation>
    </message>
    <message>
        <source>Set Curves Gray Point</source>
        <translation>Graupunkt der Kurven setzen</translation>
    </message>
    <message>
        <source>Add Point</source>
        <translation>Punkt hinzufügen</translation>
    </message>
    <message>
        <source>This layer is switched off.</source>
        <translation>Diese Ebene ist ausgeschaltet.</translation>
    </message>
    <message>
        <source>Heal and clone with circles, polygons or curves.</source>
        <translation>Reparieren und klonen Sie mit Kreisen, Polygonen oder Kurven.</translation>
    </message>
    <message>
        <source>Too dark to tell: click a lighter grey.</source>
        <translation>Zu dunkel für eine Messung: Klicken Sie auf ein helleres Grau.</translation>
    </message>
    <message>
        <source>Colors can&apos;t be changed in this layer.</source>
        <translation>In dieser Ebene können Farben nicht geändert werden.</translation>
    </message>
    <message>
        <source>The file can&apos;t be read, and there is no preview of it.</source>
        <translation>Die Datei kann nicht gelesen werden, und es gibt keine Vorschau von ihr.</translation>
    </message>
</context>
<context>
    <name>ImportDialog</name>
    <message>
        <source>Begin Import</source>
        <translation>Import starten</translation>
    </message>
    <message>
        <source>Include images from subfolders</source>
        <translation>Bilder aus Unterordnern einbeziehen</translation>
    </message>
    <message>
        <source>Apply Import Settings</source>
        <translation>Importeinstellungen anwenden</translation>
    </message>
    <message>
        <source>Import Photos</source>
        <translation>Fotos importieren</translation>
    </message>
    <message>
        <source>Source Folder:</source>
        <translation>Quellordner:</translation>
    </message>
    <message>
        <source>Import into Catalog:</source>
        <translation>In Katalog importieren:</translation>
    </message>
    <message>
        <source>Import the selected folder and all subfolders</source>
        <translation>Den ausgewählten Ordner und alle Unterordner importieren</translation>
    </message>
    <message>
        <source>Type keywords that you want to apply to your images when they are imported.

Use a semicolon &quot;;&quot; to create a sublevel, like &quot;Weddings;Bride&quot;</source>
        <translation>Geben Sie Stichwörter ein, die Ihre Bilder beim Importieren erhalten sollen.

Ein Semikolon „;“ erzeugt eine Unterebene, etwa „Hochzeiten;Braut“</translation>
    </message>
    <message>
        <source>Keywords:</source>
        <translation>Stichwörter:</translation>
    </message>
    <message>
        <source>Presets:</source>
        <translation>Vorgaben:</translation>
    </message>
    <message>
        <source>Select a directory to import from</source>
        <translation>Ordner für den Import auswählen</translation>
    </message>
    <message>
        <source>(Selected files)</source>
        <translation>(Ausgewählte Dateien)</translation>
    </message>
    <message>
        <source>(No folder selected)</source>
        <translation>(Kein Ordner ausgewählt)</translation>
    </message>
    <message>
        <source>Choose Location</source>
        <translation>Ort wählen</translation>
    </message>
    <message>
        <source>The photos stay where they are. The catalog remembers where that is.</source>
        <translation>Die Fotos bleiben, wo sie sind. Der Katalog merkt sich ihren Ort.</translation>
    </message>
    <message>
        <source>At least one catalog must be open for you to import images into.

You can open an existing catalog by using the File-&gt;Open Catalog menu option or you can create a new catalog by using the File-&gt;New Catalog menu option.</source>
        <translation>Zum Importieren von Bildern muss mindestens ein Katalog geöffnet sein.

Mit Datei &gt; Katalog öffnen öffnen Sie einen vorhandenen Katalog, mit Datei &gt; Neuer Katalog erstellen Sie einen neuen.</translation>
    </message>
    <message>
        <source>These photos are on a memory card and stay there. If you erase the card, they are lost. To copy them to your disk, use File &gt; Download...</source>
        <translation>Diese Fotos liegen auf einer Speicherkarte und bleiben dort: Wird sie geleert, sind sie verloren. Um sie auf Ihren Datenträger zu kopieren, verwenden Sie Datei &gt; Herunterladen...</translation>
    </message>
    <message>
        <source>Select a folder containing photos that you want to import into a catalog.</source>
        <translation>Wählen Sie einen Ordner mit Fotos aus, die Sie in einen Katalog importieren möchten.</translation>
    </message>
    <message>
        <source>Importing from </source>
        <translation>Import aus </translation>
    </message>
    <message>
        <source>Import cancelled</source>
        <translation>Import abgebrochen</translation>
    </message>
</context>
<context>
    <name>ImportManager</name>
    <message>
        <source>Import</source>
        <translation>Importieren</translation>
    </message>
    <message>
        <source>An import into the catalog %1 has failed: %2 of %3 files are missing.</source>
        <translation>Ein Import in den Katalog %1 ist fehlgeschlagen: %2 von %3 Dateien fehlen.</translation>
    </message>
</context>
<context>
    <name>InputProfile</name>
    <message>
        <source>Custom Input Profile</source>
        <translation>Eigenes Eingabeprofil</translation>
    </message>
    <message>
        <source>Select a color profile.</source>
        <translation>Wählen Sie ein Farbprofil aus.</translation>
    </message>
</context>
<context>
    <name>InputProfileWidget</name>
    <message>
        <source>Enable Camera Profile</source>
        <translation>Kameraprofil einschalten</translation>
    </message>
    <message>
        <source>Disable Camera Profile</source>
        <translation>Kameraprofil ausschalten</translation>
    </message>
    <message>
        <source>Set Camera Profile: %1</source>
        <translation>Kameraprofil festlegen: %1</translation>
    </message>
    <message>
        <source>Select a Profile</source>
        <translation>Profil auswählen</translation>
    </message>
    <message>
        <source>Color Profiles (*.icc *.icm)</source>
        <translation>Farbprofile (*.icc *.icm)</translation>
    </message>
    <message>
        <source>Unable to open file.</source>
        <translation>Die Datei kann nicht geöffnet werden.</translation>
    </message>
    <message>
        <source>Unable to read the selected file (%1). Please check the file permissions.</source>
        <translation>Die ausgewählte Datei (%1) kann nicht gelesen werden. Bitte prüfen Sie die Zugriffsrechte.</translation>
    </message>
    <message>
        <source>Invalid ICC Profile.</source>
        <translation>Ungültiges ICC-Profil.</translation>
    </message>
    <message>
        <source>The selected profile is not a valid ICC profile.</source>
        <translation>Das ausgewählte Profil ist kein gültiges ICC-Profil.</translation>
    </message>
    <message>
        <source>Unable to copy profile.</source>
        <translation>Das Profil kann nicht kopiert werden.</translation>
    </message>
    <message>
        <source>The profile could not be copied to the User Profiles folder:

 %1
Please check the file permissions.</source>
        <translation>Das Profil konnte nicht in den Ordner der Benutzerprofile kopiert werden:

 %1
Bitte prüfen Sie die Zugriffsrechte.</translation>
    </message>
</context>
<context>
    <name>JobNamePrompt</name>
    <message>
        <source>Reset job sequence</source>
        <translation>Jobnummer zurücksetzen</translation>
    </message>
    <message>
        <source>Select a Job Name</source>
        <translation>Jobnamen auswählen</translation>
    </message>
    <message>
        <source>Job Name</source>
        <translation>Jobname</translation>
    </message>
</context>
<context>
    <name>KeywordSets</name>
    <message>
        <source>Keyword Sets</source>
        <translation>Stichwortsätze</translation>
    </message>
</context>
<context>
    <name>KeywordSettingsWidget</name>
    <message>
        <source>Keywords, separated by commas</source>
        <translation>Stichwörter, durch Kommas getrennt</translation>
    </message>
    <message>
        <source>Green: only the photo that is shown has it. Red: some of the selected photos have it.</source>
        <translation>Grün: Nur das angezeigte Foto hat es. Rot: Einige der ausgewählten Fotos haben es.</translation>
    </message>
    <message>
        <source>Add/Remove MetaData</source>
        <translation>Metadaten hinzufügen/entfernen</translation>
    </message>
</context>
<context>
    <name>KeywordShortcuts</name>
    <message>
        <source>keyword shortcut</source>
        <translation>Stichwort-Tastenkürzel</translation>
    </message>
    <message>
        <source>Set shortcut</source>
        <translation>Tastenkürzel festlegen</translation>
    </message>
    <message>
        <source>Replace existing shortcut?</source>
        <translation>Vorhandenes Tastenkürzel ersetzen?</translation>
    </message>
    <message>
        <source>This shortcut is already assigned to %1</source>
        <translation>Dieses Tastenkürzel ist bereits vergeben an %1</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>Ersetzen</translation>
    </message>
</context>
<context>
    <name>Keywords</name>
    <message>
        <source>Keywords</source>
        <translation>Stichwörter</translation>
    </message>
</context>
<context>
    <name>LabelPopup</name>
    <message>
        <source>Label: </source>
        <translation>Etikett: </translation>
    </message>
    <message>
        <source>Set Label: </source>
        <translation>Etikett festlegen: </translation>
    </message>
    <message>
        <source>None</source>
        <translation>Ohne</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rot</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Gelb</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Grün</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blau</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Violett</translation>
    </message>
</context>
<context>
    <name>LayerChooser</name>
    <message>
        <source>Select Current Layer</source>
        <translation>Aktuelle Ebene auswählen</translation>
    </message>
    <message>
        <source>Main Layer</source>
        <translation>Hauptebene</translation>
    </message>
</context>
<context>
    <name>LayerContextView</name>
    <message>
        <source>Opacity</source>
        <translation>Deckkraft</translation>
    </message>
    <message>
        <source>Layer Opacity</source>
        <translation>Ebenendeckkraft</translation>
    </message>
</context>
<context>
    <name>LensCorrection</name>
    <message>
        <source>Lens Correction</source>
        <translation>Objektivkorrektur</translation>
    </message>
    <message>
        <source>Correct Distortion</source>
        <translation>Verzeichnung korrigieren</translation>
    </message>
    <message>
        <source>Make</source>
        <translation>Hersteller</translation>
    </message>
    <message>
        <source>Model</source>
        <translation>Modell</translation>
    </message>
    <message>
        <source>Lens</source>
        <translation>Objektiv</translation>
    </message>
    <message>
        <source>Focal Length</source>
        <translation>Brennweite</translation>
    </message>
    <message>
        <source> mm</source>
        <translation> mm</translation>
    </message>
    <message>
        <source>Take camera, lens and focal length from the file</source>
        <translation>Kamera, Objektiv und Brennweite aus der Datei übernehmen</translation>
    </message>
    <message>
        <source>Recognize Lens</source>
        <translation>Objektiv erkennen</translation>
    </message>
    <message>
        <source>For lenses without a profile: barrel to pincushion</source>
        <translation>Für Objektive ohne Profil: von tonnen- bis kissenförmig</translation>
    </message>
    <message>
        <source>Distortion</source>
        <translation>Verzeichnung</translation>
    </message>
    <message>
        <source>Enlarge the photo until no edge is empty</source>
        <translation>Foto vergrößern, bis kein Rand leer ist</translation>
    </message>
    <message>
        <source>Fill the Frame</source>
        <translation>Rahmen füllen</translation>
    </message>
    <message>
        <source>Correct Color Fringes</source>
        <translation>Farbsäume korrigieren</translation>
    </message>
    <message>
        <source>Red / Cyan</source>
        <translation>Rot / Cyan</translation>
    </message>
    <message>
        <source>Blue / Yellow</source>
        <translation>Blau / Gelb</translation>
    </message>
</context>
<context>
    <name>LocalContrast</name>
    <message>
        <source>Local Contrast</source>
        <translation>Lokaler Kontrast</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Stärke</translation>
    </message>
    <message>
        <source>Radius</source>
        <translation>Radius</translation>
    </message>
</context>
<context>
    <name>LooseFilesAsset</name>
    <message>
        <source>It can&apos;t be added to the catalog.</source>
        <translation>Sie kann nicht zum Katalog hinzugefügt werden.</translation>
    </message>
    <message>
        <source>The file can&apos;t be read.</source>
        <translation>Die Datei kann nicht gelesen werden.</translation>
    </message>
</context>
<context>
    <name>Metadata</name>
    <message>
        <source>Metadata</source>
        <translation>Metadaten</translation>
    </message>
</context>
<context>
    <name>MissingFile</name>
    <message>
        <source>The file isn&apos;t in its folder any more.</source>
        <translation>Die Datei ist nicht mehr in ihrem Ordner.</translation>
    </message>
    <message>
        <source>The file isn&apos;t there. Connect its disk.</source>
        <translation>Die Datei ist nicht da. Schließen Sie ihren Datenträger an.</translation>
    </message>
    <message>
        <source>The file isn&apos;t there. Connect its disk or, if its folder was renamed or moved, choose &quot;Set Movable Paths...&quot; in the menu of the folder.</source>
        <translation>Die Datei ist nicht da. Schließen Sie ihren Datenträger an, oder wählen Sie im Menü des Ordners „Bewegliche Pfade festlegen...“, wenn er umbenannt oder verschoben wurde.</translation>
    </message>
</context>
<context>
    <name>MoveContainerCommand</name>
    <message>
        <source>Move Folder</source>
        <translation>Ordner verschieben</translation>
    </message>
    <message>
        <source>Are you sure you want to move the selected folder?</source>
        <translation>Möchten Sie den ausgewählten Ordner wirklich verschieben?</translation>
    </message>
    <message>
        <source>Moving a folder in your catalog will also move the associated files on your drive/computer.</source>
        <translation>Wenn Sie einen Ordner in Ihrem Katalog verschieben, werden auch die zugehörigen Dateien auf Ihrem Datenträger verschoben.</translation>
    </message>
    <message>
        <source>Move</source>
        <translation>Verschieben</translation>
    </message>
    <message>
        <source>Cancelling move catalog folder</source>
        <translation>Verschieben des Katalogordners wird abgebrochen</translation>
    </message>
    <message>
        <source>Its photos are stored outside the catalog and stay where they are. Only their place in the catalog changes.</source>
        <translation>Seine Fotos liegen außerhalb des Katalogs und bleiben dort: Nur der Katalog zeigt sie an einer anderen Stelle.</translation>
    </message>
    <message>
        <source>Unable to move the catalog folder</source>
        <translation>Der Katalogordner kann nicht verschoben werden</translation>
    </message>
</context>
<context>
    <name>MultiImageView</name>
    <message>
        <source>Image</source>
        <translation>Bild</translation>
    </message>
    <message>
        <source>Selection</source>
        <translation>Auswahl</translation>
    </message>
    <message numerus="yes">
        <source>and %n others...</source>
        <translation>
            <numerusform>und %n weitere...</numerusform>
            <numerusform>und %n weitere...</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>NamedSetModel</name>
    <message>
        <source>New Set</source>
        <translation>Neuer Satz</translation>
    </message>
</context>
<context>
    <name>NewBatchSettingsDialog</name>
    <message>
        <source>Batch Settings</source>
        <translation>Batch-Einstellungen</translation>
    </message>
    <message>
        <source>Beside each photo</source>
        <translation>Neben jedem Foto</translation>
    </message>
    <message>
        <source>In one folder</source>
        <translation>In einem Ordner</translation>
    </message>
    <message>
        <source>Ask every time</source>
        <translation>Jedes Mal fragen</translation>
    </message>
    <message>
        <source>Ask once</source>
        <translation>Einmal fragen</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Name</translation>
    </message>
    <message>
        <source>Destination</source>
        <translation>Ziel</translation>
    </message>
    <message>
        <source>Folder</source>
        <translation>Ordner</translation>
    </message>
    <message>
        <source>Image File</source>
        <translation>Bilddatei</translation>
    </message>
    <message>
        <source>Web Gallery</source>
        <translation>Webgalerie</translation>
    </message>
    <message>
        <source>Copy of the Original</source>
        <translation>Kopie des Originals</translation>
    </message>
    <message>
        <source>the photo&apos;s own folder</source>
        <translation>der Ordner des Fotos</translation>
    </message>
    <message>
        <source>proposed when asked</source>
        <translation>Vorschlag beim Fragen</translation>
    </message>
    <message>
        <source>Remove this output</source>
        <translation>Diese Ausgabe entfernen</translation>
    </message>
    <message>
        <source>Export</source>
        <translation>Exportieren</translation>
    </message>
    <message>
        <source>Download</source>
        <translation>Herunterladen</translation>
    </message>
    <message>
        <source>Always the same folder</source>
        <translation>Immer derselbe Ordner</translation>
    </message>
    <message>
        <source>Photos from</source>
        <translation>Fotos aus</translation>
    </message>
    <message>
        <source>New batch &apos;%1&apos;</source>
        <translation>Neuer Batch „%1“</translation>
    </message>
    <message>
        <source>new queue</source>
        <translation>neuer Batch</translation>
    </message>
</context>
<context>
    <name>NewSettingsLocationDialog</name>
    <message>
        <source>The folder &quot;%1&quot; cannot be created or written to. Please choose another one.</source>
        <translation>Der Ordner „%1“ kann nicht erstellt oder beschrieben werden. Bitte wählen Sie einen anderen.</translation>
    </message>
    <message>
        <source>Choose Glintmark 2 settings location</source>
        <translation>Ort der Einstellungen von Glintmark 2 wählen</translation>
    </message>
    <message>
        <source>Choose default catalog location</source>
        <translation>Standardort für Kataloge wählen</translation>
    </message>
</context>
<context>
    <name>NewVersionCommand</name>
    <message>
        <source>New Version</source>
        <translation>Neue Version</translation>
    </message>
</context>
<context>
    <name>NoiseRemoval</name>
    <message>
        <source>Noise Removal</source>
        <translation>Rauschminderung</translation>
    </message>
    <message>
        <source>Remove Noise</source>
        <translation>Rauschen mindern</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Stärke</translation>
    </message>
    <message>
        <source>Keep Detail</source>
        <translation>Details erhalten</translation>
    </message>
</context>
<context>
    <name>NxMFormatWidget</name>
    <message>
        <source>Columns</source>
        <translation>Spalten</translation>
    </message>
    <message>
        <source>Rows</source>
        <translation>Zeilen</translation>
    </message>
    <message>
        <source>Spacing</source>
        <translation>Abstand</translation>
    </message>
    <message>
        <source>Best fit</source>
        <translation>Beste Anpassung</translation>
    </message>
</context>
<context>
    <name>OutputPage</name>
    <message>
        <source>Make this output</source>
        <translation>Diese Ausgabe erstellen</translation>
    </message>
    <message>
        <source>the photo&apos;s name</source>
        <translation>der Name des Fotos</translation>
    </message>
    <message>
        <source>File name</source>
        <translation>Dateiname</translation>
    </message>
    <message>
        <source>Subfolder</source>
        <translation>Unterordner</translation>
    </message>
    <message>
        <source>Ask for the job name every time</source>
        <translation>Jedes Mal nach dem Jobnamen fragen</translation>
    </message>
    <message>
        <source>Replace existing files</source>
        <translation>Vorhandene Dateien ersetzen</translation>
    </message>
    <message>
        <source>Presets...</source>
        <translation>Vorgaben...</translation>
    </message>
    <message>
        <source>Presets</source>
        <translation>Vorgaben</translation>
    </message>
    <message>
        <source>JPEG</source>
        <translation>JPEG</translation>
    </message>
    <message>
        <source>TIFF, 8 bits</source>
        <translation>TIFF, 8 Bit</translation>
    </message>
    <message>
        <source>TIFF, 16 bits</source>
        <translation>TIFF, 16 Bit</translation>
    </message>
    <message>
        <source>PNG, 8 bits</source>
        <translation>PNG, 8 Bit</translation>
    </message>
    <message>
        <source>PNG, 16 bits</source>
        <translation>PNG, 16 Bit</translation>
    </message>
    <message>
        <source>Format</source>
        <translation>Format</translation>
    </message>
    <message>
        <source>Quality</source>
        <translation>Qualität</translation>
    </message>
    <message>
        <source>Embed</source>
        <translation>Einbetten</translation>
    </message>
    <message>
        <source>Profile</source>
        <translation>Profil</translation>
    </message>
    <message>
        <source>EXIF</source>
        <translation>EXIF</translation>
    </message>
    <message>
        <source>XMP</source>
        <translation>XMP</translation>
    </message>
    <message>
        <source>IPTC</source>
        <translation>IPTC</translation>
    </message>
    <message>
        <source>Copyright</source>
        <translation>Copyright</translation>
    </message>
    <message>
        <source>Do not Resize</source>
        <translation>Größe nicht ändern</translation>
    </message>
    <message>
        <source>Resize Width/Height</source>
        <translation>Breite/Höhe ändern</translation>
    </message>
    <message>
        <source>Resize Long/Short</source>
        <translation>Lange/kurze Seite ändern</translation>
    </message>
    <message>
        <source>any</source>
        <translation>beliebig</translation>
    </message>
    <message>
        <source>Do not enlarge</source>
        <translation>Nicht vergrößern</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>Größe</translation>
    </message>
    <message>
        <source>Rendering</source>
        <translation>Rendering</translation>
    </message>
    <message>
        <source>Normal</source>
        <translation>Normal</translation>
    </message>
    <message>
        <source>Proof (half size)</source>
        <translation>Entwurf (halbe Größe)</translation>
    </message>
    <message>
        <source> dpi</source>
        <translation> dpi</translation>
    </message>
    <message>
        <source>Resolution</source>
        <translation>Auflösung</translation>
    </message>
    <message>
        <source>Sharpening...</source>
        <translation>Schärfen...</translation>
    </message>
    <message>
        <source>Open in...</source>
        <translation>Öffnen in...</translation>
    </message>
    <message>
        <source>Afterwards</source>
        <translation>Danach</translation>
    </message>
    <message>
        <source>Thumbnails</source>
        <translation>Miniaturen</translation>
    </message>
    <message>
        <source>Previews</source>
        <translation>Vorschauen</translation>
    </message>
    <message>
        <source>Style</source>
        <translation>Stil</translation>
    </message>
    <message>
        <source>Columns</source>
        <translation>Spalten</translation>
    </message>
    <message>
        <source>Row</source>
        <translation>Zeile</translation>
    </message>
    <message>
        <source>Grid</source>
        <translation>Raster</translation>
    </message>
    <message>
        <source>Title</source>
        <translation>Titel</translation>
    </message>
    <message>
        <source>Heading</source>
        <translation>Überschrift</translation>
    </message>
    <message>
        <source>Show metadata</source>
        <translation>Metadaten zeigen</translation>
    </message>
    <message>
        <source>Metadata set</source>
        <translation>Metadatensatz</translation>
    </message>
    <message>
        <source>Names under thumbnails</source>
        <translation>Namen unter Miniaturen</translation>
    </message>
    <message>
        <source>Move instead of copying</source>
        <translation>Verschieben statt kopieren</translation>
    </message>
    <message>
        <source>Import into a catalog</source>
        <translation>In einen Katalog importieren</translation>
    </message>
    <message>
        <source>Ask every time</source>
        <translation>Jedes Mal fragen</translation>
    </message>
    <message>
        <source>Catalog</source>
        <translation>Katalog</translation>
    </message>
    <message>
        <source>none</source>
        <translation>ohne</translation>
    </message>
    <message>
        <source>Camera and exposure</source>
        <translation>Kamera und Belichtung</translation>
    </message>
</context>
<context>
    <name>OutputSharpeningDialog</name>
    <message>
        <source>Enable</source>
        <translation>Einschalten</translation>
    </message>
    <message>
        <source>Output Sharpening</source>
        <translation>Ausgabeschärfung</translation>
    </message>
    <message>
        <source>Amount</source>
        <translation>Betrag</translation>
    </message>
    <message>
        <source>Unsharp Mask amount</source>
        <translation>Betrag für Unscharf maskieren</translation>
    </message>
    <message>
        <source>Radius</source>
        <translation>Radius</translation>
    </message>
    <message>
        <source>Unsharp Mask radius</source>
        <translation>Radius für Unscharf maskieren</translation>
    </message>
    <message>
        <source>Threshold</source>
        <translation>Schwellenwert</translation>
    </message>
    <message>
        <source>Unsharp Mask threshold</source>
        <translation>Schwellenwert für Unscharf maskieren</translation>
    </message>
    <message>
        <source>Apply Output Sharpening</source>
        <translation>Ausgabeschärfung anwenden</translation>
    </message>
</context>
<context>
    <name>PageFormatWidget</name>
    <message>
        <source> mm</source>
        <translation> mm</translation>
    </message>
    <message>
        <source>Scale crop</source>
        <translation>Füllend (zuschneiden)</translation>
    </message>
    <message>
        <source>Scale reduce</source>
        <translation>Einpassen (verkleinern)</translation>
    </message>
</context>
<context>
    <name>PagePreview</name>
    <message>
        <source>This size doesn&apos;t fit on the paper.</source>
        <translation>Diese Größe passt nicht auf das Papier.</translation>
    </message>
</context>
<context>
    <name>PathField</name>
    <message>
        <source>Choose a folder</source>
        <translation>Ordner wählen</translation>
    </message>
</context>
<context>
    <name>PerformancePreferencesWidget</name>
    <message>
        <source>For Thrill-Seekers Only</source>
        <translation>Nur für Wagemutige</translation>
    </message>
    <message>
        <source>WARNING: Changing the default performance settings can result in poor performance and program instability. Only the default settings are tested and supported. Use at your own risk.</source>
        <translation>WARNUNG: Das Ändern der Standard-Leistungseinstellungen kann das Programm langsam und instabil machen. Nur die Standardeinstellungen sind getestet und werden unterstützt. Verwendung auf eigene Gefahr.</translation>
    </message>
    <message>
        <source>CPU Threads</source>
        <translation>CPU-Threads</translation>
    </message>
    <message>
        <source>Threads to use for CPU-intensive processing.</source>
        <translation>Threads für rechenintensive Verarbeitung.</translation>
    </message>
    <message>
        <source>Recommended Setting - the native number of threads supported by your CPU. Setting this too low will result in poor performance.</source>
        <translation>Empfohlen: die Anzahl der Threads, die Ihre CPU unterstützt. Ein zu niedriger Wert macht das Programm langsam.</translation>
    </message>
    <message>
        <source>I/O Threads</source>
        <translation>E/A-Threads</translation>
    </message>
    <message>
        <source>Threads to use for disk-related processing.</source>
        <translation>Threads für Zugriffe auf Datenträger.</translation>
    </message>
    <message>
        <source>For classic hard drives only one I/O Thread is recommended. SSDs or high-performance RAIDs may see improved performance by increasing the number of I/O Threads (2-4).</source>
        <translation>Für klassische Festplatten wird nur ein E/A-Thread empfohlen. SSDs oder schnelle RAIDs können von mehr E/A-Threads (2-4) profitieren.</translation>
    </message>
    <message>
        <source>Batch Items in Flight</source>
        <translation>Gleichzeitige Batch-Elemente</translation>
    </message>
    <message>
        <source>Images to process at once for batch operations.</source>
        <translation>Bilder, die ein Batch gleichzeitig verarbeitet.</translation>
    </message>
    <message>
        <source>Increasing this will use more memory and may result in poor performance.</source>
        <translation>Ein höherer Wert braucht mehr Arbeitsspeicher und kann das Programm langsam machen.</translation>
    </message>
    <message>
        <source>Reset All</source>
        <translation>Alles zurücksetzen</translation>
    </message>
    <message>
        <source>Restart the application to apply the changes.</source>
        <translation>Starten Sie das Programm neu, um die Änderungen zu übernehmen.</translation>
    </message>
    <message>
        <source>Reset to Default</source>
        <translation>Auf Standard zurücksetzen</translation>
    </message>
</context>
<context>
    <name>PhotoActions</name>
    <message>
        <source>Glintmark Warning</source>
        <translation>Glintmark-Warnung</translation>
    </message>
    <message>
        <source>The new version command cannot process selections from multiple catalogs.</source>
        <translation>Neue Versionen sind nicht möglich, wenn die Auswahl aus mehreren Katalogen stammt.</translation>
    </message>
    <message>
        <source>Stacks can&apos;t contain versions from multiple catalogs.</source>
        <translation>Stapel können keine Versionen aus mehreren Katalogen enthalten.</translation>
    </message>
    <message>
        <source>&lt;p&gt;%1 Master Version(s) and %2 derived Version(s) are selected.&lt;/p&gt;</source>
        <translation>&lt;p&gt;%1 Masterversion(en) und %2 abgeleitete Version(en) sind ausgewählt.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>&lt;p&gt;%1 Master Version(s) are selected.&lt;/p&gt;</source>
        <translation>&lt;p&gt;%1 Masterversion(en) sind ausgewählt.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Confirm Removal of Master Versions</source>
        <translation>Entfernen von Masterversionen bestätigen</translation>
    </message>
    <message>
        <source>Recycle Bin</source>
        <translation>Papierkorb</translation>
    </message>
    <message>
        <source>This will delete and move the selected Master Files to your computer&apos;s %1, and will remove all of the versions derived from the selected master versions.</source>
        <translation>Die ausgewählten Masterdateien werden gelöscht und in den %1 verschoben. Alle Versionen, die von den ausgewählten Masterversionen abgeleitet sind, werden entfernt.</translation>
    </message>
    <message>
        <source>Delete Master Files</source>
        <translation>Masterdateien löschen</translation>
    </message>
    <message>
        <source>Move Master Files to Trash
Delete the Master File and move it to your computer&apos;s %1.  You could be deleting your only copy of the file.</source>
        <translation>Masterdateien in den Papierkorb verschieben
Die Masterdatei löschen und in den %1 verschieben.  Das könnte Ihre einzige Kopie der Datei sein.</translation>
    </message>
    <message>
        <source>This will remove all of the versions derived from the master version, even if they are in a different folder.</source>
        <translation>Alle von der Masterversion abgeleiteten Versionen werden entfernt, auch wenn sie in einem anderen Ordner liegen.</translation>
    </message>
    <message>
        <source>Remove Versions</source>
        <translation>Versionen entfernen</translation>
    </message>
    <message>
        <source>Write Glintmark XMP File</source>
        <translation>Glintmark-XMP-Datei schreiben</translation>
    </message>
    <message>
        <source>Write Standard XMP Files</source>
        <translation>Standard-XMP-Dateien schreiben</translation>
    </message>
    <message>
        <source> Failed</source>
        <translation> fehlgeschlagen</translation>
    </message>
    <message>
        <source>Merging Metadata...</source>
        <translation>Metadaten werden übernommen...</translation>
    </message>
    <message>
        <source>Merge External Metadata</source>
        <translation>Externe Metadaten übernehmen</translation>
    </message>
    <message>
        <source>Processing %1 of %2.</source>
        <translation>%1 von %2 wird verarbeitet.</translation>
    </message>
    <message>
        <source>Show Master File Location</source>
        <translation>Ort der Masterdatei zeigen</translation>
    </message>
    <message>
        <source>The folder can&apos;t be shown: %1</source>
        <translation>Der Ordner kann nicht gezeigt werden: %1</translation>
    </message>
    <message>
        <source>Importing selected files</source>
        <translation>Ausgewählte Dateien werden importiert</translation>
    </message>
    <message>
        <source>Import files cancelled</source>
        <translation>Import der Dateien abgebrochen</translation>
    </message>
    <message>
        <source>Another photo has its name now.</source>
        <translation>Ein anderes Foto hat jetzt seinen Namen.</translation>
    </message>
</context>
<context>
    <name>PictureTools</name>
    <message>
        <source>Cropping</source>
        <translation>Zuschneiden</translation>
    </message>
    <message>
        <source>Remove Red Eyes</source>
        <translation>Rote Augen entfernen</translation>
    </message>
</context>
<context>
    <name>PluginCommands</name>
    <message>
        <source>Install Plugin</source>
        <translation>Plug-in installieren</translation>
    </message>
    <message>
        <source>Glintmark 2 Plugin Archive (*.gmzplug)</source>
        <translation>Glintmark-2-Plug-in-Archiv (*.gmzplug)</translation>
    </message>
</context>
<context>
    <name>PluginFileData</name>
    <message>
        <source>Plugin bundle does not exist: %1</source>
        <translation>Das Plug-in-Paket gibt es nicht: %1</translation>
    </message>
    <message>
        <source>Unable to delete Info.gmpxml file: %1</source>
        <translation>Die Datei Info.gmpxml kann nicht gelöscht werden: %1</translation>
    </message>
    <message>
        <source>Unable to delete %1</source>
        <translation>%1 kann nicht gelöscht werden</translation>
    </message>
</context>
<context>
    <name>PluginManager</name>
    <message>
        <source>Plugin &quot;%1&quot; was successfully installed.

</source>
        <translation>Das Plug-in „%1“ wurde installiert.

</translation>
    </message>
    <message>
        <source>Restart Now</source>
        <translation>Jetzt neu starten</translation>
    </message>
    <message>
        <source>Restart Later</source>
        <translation>Später neu starten</translation>
    </message>
    <message>
        <source>Plugin Successfully Installed</source>
        <translation>Plug-in installiert</translation>
    </message>
    <message>
        <source>Restart the application to apply the plugin changes. Restart now?</source>
        <translation>Starten Sie das Programm neu, um die Plug-in-Änderungen zu übernehmen. Jetzt neu starten?</translation>
    </message>
    <message>
        <source>Error opening plugin archive: %1</source>
        <translation>Fehler beim Öffnen des Plug-in-Archivs: %1</translation>
    </message>
    <message>
        <source>Error reading plugin manifest file from archive.</source>
        <translation>Fehler beim Lesen der Manifestdatei des Plug-ins aus dem Archiv.</translation>
    </message>
    <message>
        <source>Plugin was not packaged properly as a bundle.</source>
        <translation>Das Plug-in wurde nicht richtig als Paket gepackt.</translation>
    </message>
    <message>
        <source>Install plugin: %1?</source>
        <translation>Plug-in installieren: %1?</translation>
    </message>
    <message>
        <source>Install</source>
        <translation>Installieren</translation>
    </message>
    <message>
        <source>Replace damaged plugin: %1?</source>
        <translation>Beschädigtes Plug-in ersetzen: %1?</translation>
    </message>
    <message>
        <source>There appears to be an existing plugin that is damaged. Do you want to replace it?

</source>
        <translation>Ein vorhandenes Plug-in scheint beschädigt zu sein. Möchten Sie es ersetzen?

</translation>
    </message>
    <message>
        <source>All existing files will be deleted in %1

.</source>
        <translation>Alle vorhandenen Dateien in %1 werden gelöscht.

</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>Ersetzen</translation>
    </message>
    <message>
        <source>Replace existing plugin: %1?</source>
        <translation>Vorhandenes Plug-in ersetzen: %1?</translation>
    </message>
    <message>
        <source>The same or newer version (%1) of this plugin is already installed. </source>
        <translation>Dieselbe oder eine neuere Version (%1) dieses Plug-ins ist bereits installiert. </translation>
    </message>
    <message>
        <source>Do you want to replace the current version with this one (%1)?

</source>
        <translation>Möchten Sie die aktuelle Version durch diese ersetzen (%1)?

</translation>
    </message>
    <message>
        <source>Would you like to upgrade the %1 plugin (%2) to version %3?

</source>
        <translation>Möchten Sie das Plug-in %1 (%2) auf Version %3 aktualisieren?

</translation>
    </message>
    <message>
        <source>Upgrade existing plugin: %1?</source>
        <translation>Vorhandenes Plug-in aktualisieren: %1?</translation>
    </message>
    <message>
        <source>Upgrade</source>
        <translation>Aktualisieren</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Abbrechen</translation>
    </message>
    <message>
        <source>The selected plugin is not supported on this platform.</source>
        <translation>Das ausgewählte Plug-in wird auf dieser Plattform nicht unterstützt.</translation>
    </message>
    <message>
        <source>Plugin was packaged with an unsupported SDK: %1. The plugin should be built and packaged with the current SDK.</source>
        <translation>Das Plug-in wurde mit einem nicht unterstützten SDK gepackt: %1. Es sollte mit dem aktuellen SDK erstellt und gepackt werden.</translation>
    </message>
    <message>
        <source>Unable to extract plugin files to %1</source>
        <translation>Die Plug-in-Dateien können nicht entpackt werden nach %1</translation>
    </message>
    <message>
        <source>Unable to uninstall existing plugin: %1
	%2</source>
        <translation>Das vorhandene Plug-in kann nicht deinstalliert werden: %1
	%2</translation>
    </message>
    <message>
        <source>There was an error installing the plugin:</source>
        <translation>Beim Installieren des Plug-ins trat ein Fehler auf:</translation>
    </message>
    <message>
        <source>Please contact the plugin author</source>
        <translation>Bitte wenden Sie sich an den Autor des Plug-ins</translation>
    </message>
</context>
<context>
    <name>PreferencePane</name>
    <message>
        <source>&lt;b&gt;*Restart the application to apply the changes.&lt;/b&gt;</source>
        <translation>&lt;b&gt;*Starten Sie das Programm neu, um die Änderungen zu übernehmen.&lt;/b&gt;</translation>
    </message>
</context>
<context>
    <name>PreferencesDialog</name>
    <message>
        <source>General</source>
        <translation>Allgemein</translation>
    </message>
    <message>
        <source>Display</source>
        <translation>Anzeige</translation>
    </message>
    <message>
        <source>Color Management</source>
        <translation>Farbmanagement</translation>
    </message>
    <message>
        <source>Import &amp; Cache</source>
        <translation>Import &amp; Cache</translation>
    </message>
    <message>
        <source>Renaming</source>
        <translation>Umbenennen</translation>
    </message>
    <message>
        <source>Sequences</source>
        <translation>Sequenzen</translation>
    </message>
    <message>
        <source>Keyboard</source>
        <translation>Tastatur</translation>
    </message>
    <message>
        <source>Soft Proofing</source>
        <translation>Softproof</translation>
    </message>
    <message>
        <source>Copy Sets</source>
        <translation>Kopiersätze</translation>
    </message>
    <message>
        <source>Default Settings</source>
        <translation>Standardeinstellungen</translation>
    </message>
    <message>
        <source>Cropping</source>
        <translation>Zuschneiden</translation>
    </message>
    <message>
        <source>External Editor</source>
        <translation>Externer Editor</translation>
    </message>
    <message>
        <source>Performance</source>
        <translation>Leistung</translation>
    </message>
    <message>
        <source>Development</source>
        <translation>Entwicklung</translation>
    </message>
    <message>
        <source>Preferences</source>
        <translation>Voreinstellungen</translation>
    </message>
    <message>
        <source>Hardware Acceleration</source>
        <translation>Hardwarebeschleunigung</translation>
    </message>
</context>
<context>
    <name>PresetList</name>
    <message>
        <source>Add Preset</source>
        <translation>Vorgabe hinzufügen</translation>
    </message>
    <message>
        <source>Remove Selected Preset</source>
        <translation>Ausgewählte Vorgabe entfernen</translation>
    </message>
    <message>
        <source>Presets</source>
        <translation>Vorgaben</translation>
    </message>
</context>
<context>
    <name>Presets</name>
    <message>
        <source>Presets</source>
        <translation>Vorgaben</translation>
    </message>
</context>
<context>
    <name>PrintControllerAsset</name>
    <message>
        <source>Print batch &quot;%1&quot; complete.</source>
        <translation>Druck-Batch „%1“ fertig.</translation>
    </message>
    <message>
        <source>%1 was not printed</source>
        <translation>%1 wurde nicht gedruckt</translation>
    </message>
    <message>
        <source>These photos can&apos;t be read:</source>
        <translation>Diese Fotos können nicht gelesen werden:</translation>
    </message>
</context>
<context>
    <name>PrintKind</name>
    <message>
        <source>Printing</source>
        <translation>Drucken</translation>
    </message>
    <message>
        <source>new batch</source>
        <translation>neuer Batch</translation>
    </message>
    <message>
        <source>New batch &apos;%1&apos;</source>
        <translation>Neuer Batch „%1“</translation>
    </message>
    <message>
        <source>The print batch could not be deleted because it contains items.</source>
        <translation>Der Druck-Batch konnte nicht gelöscht werden, weil er noch Elemente enthält.</translation>
    </message>
    <message>
        <source>Are you sure you want to delete this print batch?</source>
        <translation>Möchten Sie diesen Druck-Batch wirklich löschen?</translation>
    </message>
</context>
<context>
    <name>PrintQueue</name>
    <message>
        <source>The print batch %1 can&apos;t be used: it isn&apos;t a print batch file.</source>
        <translation>Der Druck-Batch %1 kann nicht verwendet werden: Die Datei ist keine Druck-Batch-Datei.</translation>
    </message>
    <message>
        <source>The print batch %1 can&apos;t be used: it was written by a newer version of the program.</source>
        <translation>Der Druck-Batch %1 kann nicht verwendet werden: Eine neuere Programmversion hat ihn geschrieben.</translation>
    </message>
</context>
<context>
    <name>PrintQueueDialog</name>
    <message>
        <source>Print</source>
        <translation>Drucken</translation>
    </message>
    <message>
        <source>Pause</source>
        <translation>Pause</translation>
    </message>
    <message>
        <source>Remove</source>
        <translation>Entfernen</translation>
    </message>
    <message>
        <source>Print Settings</source>
        <translation>Druckeinstellungen</translation>
    </message>
    <message>
        <source>Print Settings - %1</source>
        <translation>Druckeinstellungen - %1</translation>
    </message>
    <message>
        <source>Page %1 of %2</source>
        <translation>Seite %1 von %2</translation>
    </message>
    <message>
        <source>Contact Sheet</source>
        <translation>Kontaktbogen</translation>
    </message>
    <message>
        <source>Rows by Columns</source>
        <translation>Zeilen mal Spalten</translation>
    </message>
    <message>
        <source>Fixed Size</source>
        <translation>Feste Größe</translation>
    </message>
    <message>
        <source>Custom</source>
        <translation>Eigene</translation>
    </message>
    <message>
        <source>Pages</source>
        <translation>Seiten</translation>
    </message>
    <message>
        <source>%1 mm</source>
        <translation>%1 mm</translation>
    </message>
    <message>
        <source>Landscape</source>
        <translation>Querformat</translation>
    </message>
    <message>
        <source>Left</source>
        <translation>Links</translation>
    </message>
    <message>
        <source>Top</source>
        <translation>Oben</translation>
    </message>
    <message>
        <source>Right</source>
        <translation>Rechts</translation>
    </message>
    <message>
        <source>Bottom</source>
        <translation>Unten</translation>
    </message>
    <message>
        <source>Paper</source>
        <translation>Papier</translation>
    </message>
    <message>
        <source>Margins (mm)</source>
        <translation>Ränder (mm)</translation>
    </message>
    <message>
        <source>PDF File</source>
        <translation>PDF-Datei</translation>
    </message>
    <message>
        <source>Properties...</source>
        <translation>Eigenschaften...</translation>
    </message>
    <message>
        <source>Print to File</source>
        <translation>In Datei drucken</translation>
    </message>
    <message>
        <source>PDF files (*.pdf)</source>
        <translation>PDF-Dateien (*.pdf)</translation>
    </message>
    <message>
        <source> dpi</source>
        <translation> dpi</translation>
    </message>
    <message>
        <source>Presets...</source>
        <translation>Vorgaben...</translation>
    </message>
    <message>
        <source>Print each page as soon as it is full</source>
        <translation>Jede Seite drucken, sobald sie voll ist</translation>
    </message>
    <message>
        <source>Printer</source>
        <translation>Drucker</translation>
    </message>
    <message>
        <source>Resolution</source>
        <translation>Auflösung</translation>
    </message>
    <message>
        <source>Profile</source>
        <translation>Profil</translation>
    </message>
    <message>
        <source>Presets</source>
        <translation>Vorgaben</translation>
    </message>
    <message>
        <source>Batched</source>
        <translation>Im Batch</translation>
    </message>
    <message>
        <source>Ready to print</source>
        <translation>Druckbereit</translation>
    </message>
    <message>
        <source>printing</source>
        <translation>wird gedruckt</translation>
    </message>
    <message>
        <source>Resume</source>
        <translation>Fortsetzen</translation>
    </message>
    <message>
        <source>Printed:</source>
        <translation>Gedruckt:</translation>
    </message>
</context>
<context>
    <name>ProfileChooser</name>
    <message>
        <source>Glintmark 2 only supports RGB color profiles.</source>
        <translation>Glintmark 2 unterstützt nur RGB-Farbprofile.</translation>
    </message>
</context>
<context>
    <name>QObject</name>
    <message>
        <source>Problems opening lens profiles</source>
        <translation>Probleme beim Öffnen der Objektivprofile</translation>
    </message>
    <message>
        <source>Glintmark 2 is already running</source>
        <translation>Glintmark 2 läuft bereits</translation>
    </message>
    <message>
        <source>Changes Not Saved</source>
        <translation>Änderungen nicht gespeichert</translation>
    </message>
    <message>
        <source>Your latest changes to photos can&apos;t be saved: their catalog is damaged, and the XMP files next to them can&apos;t be written. Please check that the disk with the photos is connected, not full and not write-protected.</source>
        <translation>Ihre letzten Änderungen an Fotos können nicht gespeichert werden: Ihr Katalog ist beschädigt, und die XMP-Dateien neben den Fotos können nicht geschrieben werden. Bitte prüfen Sie, ob der Datenträger mit den Fotos vorhanden, nicht voll und nicht schreibgeschützt ist.</translation>
    </message>
    <message>
        <source>Your latest changes to photos can&apos;t be saved. Please check that the disk with their catalog is connected and not full.</source>
        <translation>Ihre letzten Änderungen an Fotos können nicht gespeichert werden. Bitte prüfen Sie, ob der Datenträger ihres Katalogs vorhanden und nicht voll ist.</translation>
    </message>
    <message>
        <source>Discard Changes</source>
        <translation>Änderungen verwerfen</translation>
    </message>
    <message>
        <source>Unsupported Hardware</source>
        <translation>Hardware nicht unterstützt</translation>
    </message>
    <message>
        <source>Glintmark 2 requires a CPU with %1 support.  This machine does not feature a compatible CPU.</source>
        <translation>Glintmark 2 braucht eine CPU mit Unterstützung für %1.  Dieser Computer hat keine kompatible CPU.</translation>
    </message>
    <message>
        <source>Ready</source>
        <translation>Bereit</translation>
    </message>
    <message>
        <source>Initializing</source>
        <translation>Initialisierung</translation>
    </message>
    <message>
        <source>Starting Catalog Manager</source>
        <translation>Katalogverwaltung wird gestartet</translation>
    </message>
    <message>
        <source>Creating main window</source>
        <translation>Hauptfenster wird erstellt</translation>
    </message>
    <message>
        <source>The file is write-protected.</source>
        <translation>Die Datei ist schreibgeschützt.</translation>
    </message>
    <message>
        <source>%1 was changed by another program. It is kept as %2.</source>
        <translation>%1 wurde von einem anderen Programm geändert. Die Datei bleibt als %2 erhalten.</translation>
    </message>
    <message>
        <source>Unable to write XMP %1: %2</source>
        <translation>XMP %1 kann nicht geschrieben werden: %2</translation>
    </message>
    <message>
        <source>RAW</source>
        <translation>RAW</translation>
    </message>
    <message>
        <source>All supported image types ( </source>
        <translation>Alle unterstützten Bildarten ( </translation>
    </message>
    <message>
        <source>The file can&apos;t be opened.</source>
        <translation>Die Datei kann nicht geöffnet werden.</translation>
    </message>
    <message>
        <source>The file isn&apos;t a JPEG, or it is damaged.</source>
        <translation>Die Datei ist kein JPEG oder beschädigt.</translation>
    </message>
    <message>
        <source>JPEG files with %1 color channels aren&apos;t supported.</source>
        <translation>JPEG-Dateien mit %1 Farbkanälen werden nicht unterstützt.</translation>
    </message>
    <message>
        <source>JPEG</source>
        <translation>JPEG</translation>
    </message>
    <message>
        <source>This kind of raw file isn&apos;t supported.</source>
        <translation>Diese Art von RAW-Datei wird nicht unterstützt.</translation>
    </message>
    <message>
        <source>The file can&apos;t be developed: %1</source>
        <translation>Die Datei kann nicht entwickelt werden: %1</translation>
    </message>
    <message>
        <source>Pictures of %1 x %2 pixels aren&apos;t supported.</source>
        <translation>Bilder mit %1 x %2 Pixeln werden nicht unterstützt.</translation>
    </message>
    <message>
        <source>TIFF files with compression %1 aren&apos;t supported.</source>
        <translation>TIFF-Dateien mit Komprimierung %1 werden nicht unterstützt.</translation>
    </message>
    <message>
        <source>Only TIFF files with 8 or 16 bits per channel are supported; this one has %1.</source>
        <translation>Nur TIFF-Dateien mit 8 oder 16 Bit pro Kanal werden unterstützt; diese hat %1.</translation>
    </message>
    <message>
        <source>Only TIFF files with three channels (red, green and blue) are supported.</source>
        <translation>Nur TIFF-Dateien mit drei Kanälen (Rot, Grün und Blau) werden unterstützt.</translation>
    </message>
    <message>
        <source>Tiled TIFF files aren&apos;t supported.</source>
        <translation>Gekachelte TIFF-Dateien werden nicht unterstützt.</translation>
    </message>
    <message>
        <source>The file isn&apos;t a TIFF, or it is damaged.</source>
        <translation>Die Datei ist kein TIFF oder beschädigt.</translation>
    </message>
    <message>
        <source>The file is damaged: it ends before the end of the image.</source>
        <translation>Die Datei ist beschädigt: Sie endet mitten im Bild.</translation>
    </message>
    <message>
        <source>TIFF</source>
        <translation>TIFF</translation>
    </message>
    <message>
        <source>Disk Full</source>
        <translation>Datenträger voll</translation>
    </message>
    <message>
        <source>The disk with %1 is full. Changes to the photo that is shown are kept in memory and saved as soon as there is space. Until then, nothing else can be changed there.</source>
        <translation>Der Datenträger mit %1 ist voll. Änderungen am angezeigten Foto bleiben im Arbeitsspeicher und werden gespeichert, sobald Platz ist. Bis dahin kann dort sonst nichts geändert werden.</translation>
    </message>
    <message>
        <source>Catalog in Use</source>
        <translation>Katalog in Gebrauch</translation>
    </message>
    <message>
        <source>The catalog: %1 (%2:%3) is currently being used by another copy of Glintmark 2 %4 and cannot be opened.  If you know that the other station no longer requires this catalog, you can manually remove the following lock file:
%5.</source>
        <translation>Der Katalog %1 (%2:%3) wird gerade von einer anderen Kopie von Glintmark 2 %4 verwendet und kann nicht geöffnet werden.  Wenn Sie wissen, dass der andere Arbeitsplatz diesen Katalog nicht mehr braucht, können Sie die folgende Sperrdatei von Hand entfernen:
%5.</translation>
    </message>
    <message>
        <source>Catalog Unavailable</source>
        <translation>Katalog nicht verfügbar</translation>
    </message>
    <message>
        <source>The catalog: %1 (%2:%3) cannot be locked and will not be opened.</source>
        <translation>Der Katalog %1 (%2:%3) kann nicht gesperrt werden und wird nicht geöffnet.</translation>
    </message>
    <message>
        <source>Previews</source>
        <translation>Vorschauen</translation>
    </message>
    <message>
        <source>Creating previews</source>
        <translation>Vorschauen werden erstellt</translation>
    </message>
    <message>
        <source>Catalog Update</source>
        <translation>Katalogaktualisierung</translation>
    </message>
    <message>
        <source>The catalog &apos;%1&apos; (%2) needs to be updated. The catalog will not be available until the update is performed. Update now?</source>
        <translation>Der Katalog „%1“ (%2) muss aktualisiert werden. Bis dahin ist er nicht verfügbar. Jetzt aktualisieren?</translation>
    </message>
    <message>
        <source>Scheduled cache cleaning</source>
        <translation>Geplante Cachebereinigung</translation>
    </message>
    <message>
        <source>Updated Catalog</source>
        <translation>Aktualisierter Katalog</translation>
    </message>
    <message>
        <source>The catalog &apos;%1&apos; (%2) was last used by a newer version of Glintmark.  The updated catalog cannot be opened with this version of Glintmark.</source>
        <translation>Der Katalog „%1“ (%2) wurde zuletzt mit einer neueren Version von Glintmark verwendet.  Der aktualisierte Katalog kann mit dieser Version von Glintmark nicht geöffnet werden.</translation>
    </message>
    <message>
        <source>Incompatible Catalog</source>
        <translation>Inkompatibler Katalog</translation>
    </message>
    <message>
        <source>The catalog &apos;%1&apos; (%2) is not compatible with this version and will not be opened.</source>
        <translation>Der Katalog „%1“ (%2) ist mit dieser Version nicht kompatibel und wird nicht geöffnet.</translation>
    </message>
    <message>
        <source>Ctrl+Z</source>
        <translation>Ctrl+Z</translation>
    </message>
    <message>
        <source>Ctrl+Y</source>
        <translation>Ctrl+Y</translation>
    </message>
    <message>
        <source>DNG RAW files ( *.dng *.DNG )</source>
        <translation>DNG-RAW-Dateien ( *.dng *.DNG )</translation>
    </message>
    <message>
        <source>Fuji RAW files ( *.raf *.RAF )</source>
        <translation>Fuji-RAW-Dateien ( *.raf *.RAF )</translation>
    </message>
    <message>
        <source>Kodak RAW files ( *.dcr *.DCR *.kdc *.KDC )</source>
        <translation>Kodak-RAW-Dateien ( *.dcr *.DCR *.kdc *.KDC )</translation>
    </message>
    <message>
        <source>Minolta RAW files ( *.mrw *.MRW )</source>
        <translation>Minolta-RAW-Dateien ( *.mrw *.MRW )</translation>
    </message>
    <message>
        <source>Panasonic RAW files ( *.raw *.RAW )</source>
        <translation>Panasonic-RAW-Dateien ( *.raw *.RAW )</translation>
    </message>
    <message>
        <source>Panasonic RAW files ( *.rw2 *.RW2 *.rwl *.RWL )</source>
        <translation>Panasonic-RAW-Dateien ( *.rw2 *.RW2 *.rwl *.RWL )</translation>
    </message>
    <message>
        <source>Samsung RAW files ( *.srw *.SRW )</source>
        <translation>Samsung-RAW-Dateien ( *.srw *.SRW )</translation>
    </message>
    <message>
        <source>Generic TIFF Files ( *.tif *.TIF *.tiff *.TIFF)</source>
        <translation>Allgemeine TIFF-Dateien ( *.tif *.TIF *.tiff *.TIFF)</translation>
    </message>
    <message>
        <source>Generic JPEG Files ( *.jpg *.JPG *.jpeg *.JPEG)</source>
        <translation>Allgemeine JPEG-Dateien ( *.jpg *.JPG *.jpeg *.JPEG)</translation>
    </message>
    <message>
        <source>Sony RAW files ( *.arw *.ARW )</source>
        <translation>Sony-RAW-Dateien ( *.arw *.ARW )</translation>
    </message>
    <message>
        <source>Pentax/Samsung RAW files ( *.pef *.PEF )</source>
        <translation>Pentax/Samsung-RAW-Dateien ( *.pef *.PEF )</translation>
    </message>
    <message>
        <source>Sony RAW files ( *.sr2 *.SR2 )</source>
        <translation>Sony-RAW-Dateien ( *.sr2 *.SR2 )</translation>
    </message>
    <message>
        <source>Olympus RAW files ( *.orf *.ORF )</source>
        <translation>Olympus-RAW-Dateien ( *.orf *.ORF )</translation>
    </message>
    <message>
        <source>Canon RAW Files ( *.tif *.TIF *.cr2 *.CR2)</source>
        <translation>Canon-RAW-Dateien ( *.tif *.TIF *.cr2 *.CR2)</translation>
    </message>
    <message>
        <source>Canon RAW Files ( *.crw *.CRW )</source>
        <translation>Canon-RAW-Dateien ( *.crw *.CRW )</translation>
    </message>
    <message>
        <source>Nikon RAW files ( *.nef *.NEF *.nrw *.NRW)</source>
        <translation>Nikon-RAW-Dateien ( *.nef *.NEF *.nrw *.NRW)</translation>
    </message>
    <message>
        <source>Invalid image size</source>
        <translation>Ungültige Bildgröße</translation>
    </message>
    <message>
        <source>Filename</source>
        <translation>Dateiname</translation>
    </message>
    <message>
        <source>Full Filename</source>
        <translation>Vollständiger Dateiname</translation>
    </message>
    <message>
        <source>Misc</source>
        <translation>Diverses</translation>
    </message>
    <message>
        <source>EXIF</source>
        <translation>EXIF</translation>
    </message>
    <message>
        <source>IPTC</source>
        <translation>IPTC</translation>
    </message>
    <message>
        <source>GPS</source>
        <translation>GPS</translation>
    </message>
    <message>
        <source>Make</source>
        <translation>Hersteller</translation>
    </message>
    <message>
        <source>Model</source>
        <translation>Modell</translation>
    </message>
    <message>
        <source>File Type</source>
        <translation>Dateityp</translation>
    </message>
    <message>
        <source>Width</source>
        <translation>Breite</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>Höhe</translation>
    </message>
    <message>
        <source>Date Time</source>
        <translation>Datum und Uhrzeit</translation>
    </message>
    <message>
        <source>Original Date Time</source>
        <translation>Originaldatum</translation>
    </message>
    <message>
        <source>Digitized Date Time</source>
        <translation>Digitalisierungszeit</translation>
    </message>
    <message>
        <source>Copyright</source>
        <translation>Copyright</translation>
    </message>
    <message>
        <source>Description</source>
        <translation>Beschreibung</translation>
    </message>
    <message>
        <source>Software</source>
        <translation>Software</translation>
    </message>
    <message>
        <source>Flash</source>
        <translation>Blitz</translation>
    </message>
    <message>
        <source>Resolution Unit</source>
        <translation>Auflösungseinheit</translation>
    </message>
    <message>
        <source>Orientation</source>
        <translation>Ausrichtung</translation>
    </message>
    <message>
        <source>X-Resolution</source>
        <translation>X-Auflösung</translation>
    </message>
    <message>
        <source>Y-Resolution</source>
        <translation>Y-Auflösung</translation>
    </message>
    <message>
        <source>Shutter Speed</source>
        <translation>Verschlusszeit</translation>
    </message>
    <message>
        <source>Shutter Speed Value</source>
        <translation>Wert der Verschlusszeit</translation>
    </message>
    <message>
        <source>Aperture</source>
        <translation>Blende</translation>
    </message>
    <message>
        <source>Aperture Value</source>
        <translation>Blendenwert</translation>
    </message>
    <message>
        <source>Max Aperture</source>
        <translation>Max. Blende</translation>
    </message>
    <message>
        <source>Max Aperture Value</source>
        <translation>Max. Blendenwert</translation>
    </message>
    <message>
        <source>Exposure Bias</source>
        <translation>Belichtungskorrektur</translation>
    </message>
    <message>
        <source>Focal Length</source>
        <translation>Brennweite</translation>
    </message>
    <message>
        <source>Exposure Index</source>
        <translation>Belichtungsindex</translation>
    </message>
    <message>
        <source>Light Source</source>
        <translation>Lichtquelle</translation>
    </message>
    <message>
        <source>Brightness Value</source>
        <translation>Helligkeitswert</translation>
    </message>
    <message>
        <source>Sense Method</source>
        <translation>Sensortyp</translation>
    </message>
    <message>
        <source>Scene Type</source>
        <translation>Szenentyp</translation>
    </message>
    <message>
        <source>Scene Capture Type</source>
        <translation>Szenenaufnahmetyp</translation>
    </message>
    <message>
        <source>Exposure Mode</source>
        <translation>Belichtungsmodus</translation>
    </message>
    <message>
        <source>White Balance</source>
        <translation>Weißabgleich</translation>
    </message>
    <message>
        <source>35 mm Focal Length</source>
        <translation>Brennweite (35 mm)</translation>
    </message>
    <message>
        <source>Contrast</source>
        <translation>Kontrast</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>Sättigung</translation>
    </message>
    <message>
        <source>Subject Distance</source>
        <translation>Motivabstand</translation>
    </message>
    <message>
        <source>AF Mode</source>
        <translation>AF-Modus</translation>
    </message>
    <message>
        <source>Flash Mode</source>
        <translation>Blitzmodus</translation>
    </message>
    <message>
        <source>Macro</source>
        <translation>Makro</translation>
    </message>
    <message>
        <source>Metering Mode</source>
        <translation>Messmethode</translation>
    </message>
    <message>
        <source>Sharpening</source>
        <translation>Schärfen</translation>
    </message>
    <message>
        <source>Color Mode</source>
        <translation>Farbmodus</translation>
    </message>
    <message>
        <source>Flash Type</source>
        <translation>Blitztyp</translation>
    </message>
    <message>
        <source>Max Focal Length</source>
        <translation>Max. Brennweite</translation>
    </message>
    <message>
        <source>Min Focal Length</source>
        <translation>Min. Brennweite</translation>
    </message>
    <message>
        <source>ISO Rating</source>
        <translation>ISO-Wert</translation>
    </message>
    <message>
        <source>Lens</source>
        <translation>Objektiv</translation>
    </message>
    <message>
        <source>Lens ID</source>
        <translation>Objektiv-ID</translation>
    </message>
    <message>
        <source>White Balance Mode</source>
        <translation>Weißabgleichmodus</translation>
    </message>
    <message>
        <source>Tone</source>
        <translation>Tonung</translation>
    </message>
    <message>
        <source>Focal Length Unit</source>
        <translation>Brennweiteneinheit</translation>
    </message>
    <message>
        <source>Focal X Res</source>
        <translation>Fokalaufl. X</translation>
    </message>
    <message>
        <source>Focal X Res Rational</source>
        <translation>Fokalaufl. X (Bruch)</translation>
    </message>
    <message>
        <source>Focal Y Res</source>
        <translation>Fokalaufl. Y</translation>
    </message>
    <message>
        <source>Focal Y Res Rational</source>
        <translation>Fokalaufl. Y (Bruch)</translation>
    </message>
    <message>
        <source>Jpeg Offset</source>
        <translation>JPEG-Offset</translation>
    </message>
    <message>
        <source>Jpeg Length</source>
        <translation>JPEG-Länge</translation>
    </message>
    <message>
        <source>Bit Depth</source>
        <translation>Bittiefe</translation>
    </message>
    <message>
        <source>Compression</source>
        <translation>Komprimierung</translation>
    </message>
    <message>
        <source>Sub Second Time</source>
        <translation>Sekundenbruchteil</translation>
    </message>
    <message>
        <source>Sub Second Time Original</source>
        <translation>Sekundenbruchteil Original</translation>
    </message>
    <message>
        <source>Sub Second Time Digitized</source>
        <translation>Sekundenbruchteil Digitalisierung</translation>
    </message>
    <message>
        <source>EXIF Width</source>
        <translation>EXIF-Breite</translation>
    </message>
    <message>
        <source>EXIF Height</source>
        <translation>EXIF-Höhe</translation>
    </message>
    <message>
        <source>GPS Version</source>
        <translation>GPS-Version</translation>
    </message>
    <message>
        <source>GPS Latitude Ref</source>
        <translation>GPS-Breitengrad Ref.</translation>
    </message>
    <message>
        <source>GPS Latitude</source>
        <translation>GPS-Breitengrad</translation>
    </message>
    <message>
        <source>GPS Longitude Ref</source>
        <translation>GPS-Längengrad Ref.</translation>
    </message>
    <message>
        <source>GPS Longitude</source>
        <translation>GPS-Längengrad</translation>
    </message>
    <message>
        <source>GPS Altitude Ref</source>
        <translation>GPS-Höhe Ref.</translation>
    </message>
    <message>
        <source>GPS Altitude</source>
        <translation>GPS-Höhe</translation>
    </message>
    <message>
        <source>GPS Time</source>
        <translation>GPS-Zeit</translation>
    </message>
    <message>
        <source>GPS Timestamp from EXIF</source>
        <translation>GPS-Zeitstempel aus EXIF</translation>
    </message>
    <message>
        <source>GPS Satellites</source>
        <translation>GPS-Satelliten</translation>
    </message>
    <message>
        <source>GPS Status</source>
        <translation>GPS-Status</translation>
    </message>
    <message>
        <source>GPS Measure Mode</source>
        <translation>GPS-Messmodus</translation>
    </message>
    <message>
        <source>GPS Date</source>
        <translation>GPS-Datum</translation>
    </message>
    <message>
        <source>GPS Geodetic Survey Data</source>
        <translation>Geodätische GPS-Daten</translation>
    </message>
    <message>
        <source>Name of the GPS Area</source>
        <translation>Name des GPS-Gebiets</translation>
    </message>
    <message>
        <source>Name of the method used for detecting location</source>
        <translation>Name der Methode zur Ortsbestimmung</translation>
    </message>
    <message>
        <source>nogroup</source>
        <translation>nogroup</translation>
    </message>
    <message>
        <source>Color Management</source>
        <translation>Farbmanagement</translation>
    </message>
    <message>
        <source>Exposure</source>
        <translation>Belichtung</translation>
    </message>
    <message>
        <source>Rotation</source>
        <translation>Drehung</translation>
    </message>
    <message>
        <source>Noise Reduction</source>
        <translation>Rauschreduzierung</translation>
    </message>
    <message>
        <source>Noise Removal</source>
        <translation>Rauschminderung</translation>
    </message>
    <message>
        <source>Color Balance</source>
        <translation>Farbbalance</translation>
    </message>
    <message>
        <source>Layers</source>
        <translation>Ebenen</translation>
    </message>
    <message>
        <source>Selective Color</source>
        <translation>Selektive Farbe</translation>
    </message>
    <message>
        <source>Curves</source>
        <translation>Kurven</translation>
    </message>
    <message>
        <source>Crop</source>
        <translation>Zuschneiden</translation>
    </message>
    <message>
        <source>Lens Correction</source>
        <translation>Objektivkorrektur</translation>
    </message>
    <message>
        <source>Mirror</source>
        <translation>Spiegeln</translation>
    </message>
    <message>
        <source>RAW Noise</source>
        <translation>RAW-Rauschen</translation>
    </message>
    <message>
        <source>Local Contrast</source>
        <translation>Lokaler Kontrast</translation>
    </message>
    <message>
        <source>Color Profiling</source>
        <translation>Farbprofilierung</translation>
    </message>
    <message>
        <source>Redeye</source>
        <translation>Rote Augen</translation>
    </message>
    <message>
        <source>Metadata</source>
        <translation>Metadaten</translation>
    </message>
    <message>
        <source>optionchanged</source>
        <translation>optionchanged</translation>
    </message>
    <message>
        <source>hasSettings</source>
        <translation>hasSettings</translation>
    </message>
    <message>
        <source>metaDirty</source>
        <translation>metaDirty</translation>
    </message>
    <message>
        <source>version</source>
        <translation>Version</translation>
    </message>
    <message>
        <source>Version</source>
        <translation>Version</translation>
    </message>
    <message>
        <source>Color Management Mode</source>
        <translation>Farbmanagement-Modus</translation>
    </message>
    <message>
        <source>Color Management Mode:&lt;br&gt;None = Linear&lt;br&gt;ICC Profiled mode = ICC Working space proofed per your monitor profile(Recommended)</source>
        <translation>Farbmanagement-Modus:&lt;br&gt;Ohne = Linear&lt;br&gt;ICC-Profil = ICC-Arbeitsfarbraum, für Ihren Monitor umgerechnet (empfohlen)</translation>
    </message>
    <message>
        <source>Working Space</source>
        <translation>Arbeitsfarbraum</translation>
    </message>
    <message>
        <source>Color space used internally.&lt;br&gt; Images will be tagged and saved in this color space.</source>
        <translation>Intern verwendeter Farbraum.&lt;br&gt; Bilder werden in diesem Farbraum gespeichert und entsprechend gekennzeichnet.</translation>
    </message>
    <message>
        <source>Enable Auto White Balance</source>
        <translation>Auto-Weißabgleich einschalten</translation>
    </message>
    <message>
        <source>Enable alternate white balance</source>
        <translation>Anderen Weißabgleich einschalten</translation>
    </message>
    <message>
        <source>White Balance Preset</source>
        <translation>Weißabgleichvorgabe</translation>
    </message>
    <message>
        <source>Alternate white balance setting</source>
        <translation>Andere Weißabgleicheinstellung</translation>
    </message>
    <message>
        <source>Auto-Level</source>
        <translation>Auto-Tonwerte</translation>
    </message>
    <message>
        <source>Autoleveling</source>
        <translation>Auto-Tonwerte</translation>
    </message>
    <message>
        <source>Auto-Level Shadow Value</source>
        <translation>Auto-Tonwerte: Tiefen</translation>
    </message>
    <message>
        <source>Shadow clip percentage</source>
        <translation>Gekappte Tiefen in Prozent</translation>
    </message>
    <message>
        <source>Auto-Level Highlight Value</source>
        <translation>Auto-Tonwerte: Lichter</translation>
    </message>
    <message>
        <source>Highlight clip percentage</source>
        <translation>Gekappte Lichter in Prozent</translation>
    </message>
    <message>
        <source>Exposure Adjustment</source>
        <translation>Belichtungsanpassung</translation>
    </message>
    <message>
        <source>Exposure Value</source>
        <translation>Belichtungswert</translation>
    </message>
    <message>
        <source>Highlight Recovery Value</source>
        <translation>Wert für Lichter retten</translation>
    </message>
    <message>
        <source>Highlight Recovery value</source>
        <translation>Wert für Lichter retten</translation>
    </message>
    <message>
        <source>Highlight Recovery Threshold</source>
        <translation>Schwellenwert für Lichter retten</translation>
    </message>
    <message>
        <source>Highlight recovery threshold&lt;br&gt;Adjust HR algorithm to account for camera variance.</source>
        <translation>Schwellenwert für Lichter retten&lt;br&gt;Passt das Verfahren an Unterschiede zwischen Kameras an.</translation>
    </message>
    <message>
        <source>Black Point</source>
        <translation>Schwarzpunkt</translation>
    </message>
    <message>
        <source>Fill Light Value</source>
        <translation>Wert für Aufhellen</translation>
    </message>
    <message>
        <source>Strength of the fill light</source>
        <translation>Stärke des Aufhellens</translation>
    </message>
    <message>
        <source>Fill Light Range</source>
        <translation>Aufhellbereich</translation>
    </message>
    <message>
        <source>Range of the effect of the fill light.</source>
        <translation>Wirkungsbereich des Aufhellens.</translation>
    </message>
    <message>
        <source>Auto Rotate</source>
        <translation>Automatisch drehen</translation>
    </message>
    <message>
        <source>Image Rotation</source>
        <translation>Bilddrehung</translation>
    </message>
    <message>
        <source>Rotate Angle</source>
        <translation>Drehwinkel</translation>
    </message>
    <message>
        <source>Free Rotation</source>
        <translation>Freie Drehung</translation>
    </message>
    <message>
        <source>Sensitivity</source>
        <translation>Empfindlichkeit</translation>
    </message>
    <message>
        <source>Determines the threshold for sharpening edges</source>
        <translation>Bestimmt den Schwellenwert für das Schärfen von Kanten</translation>
    </message>
    <message>
        <source>Sharpening Level</source>
        <translation>Schärfungsgrad</translation>
    </message>
    <message>
        <source>Amount of sharpening</source>
        <translation>Betrag der Schärfung</translation>
    </message>
    <message>
        <source>Perform image sharpening</source>
        <translation>Bild schärfen</translation>
    </message>
    <message>
        <source>Enable Noise Reduction</source>
        <translation>Rauschreduzierung einschalten</translation>
    </message>
    <message>
        <source>Auto Profile</source>
        <translation>Autoprofil</translation>
    </message>
    <message>
        <source>Automatically create a profile for the image.&lt;br&gt;The profile is NOT saved.</source>
        <translation>Automatisch ein Profil für das Bild erstellen.&lt;br&gt;Das Profil wird NICHT gespeichert.</translation>
    </message>
    <message>
        <source>Profile Name</source>
        <translation>Profilname</translation>
    </message>
    <message>
        <source>Name of the noise profile to use (if Auto Profile is off).</source>
        <translation>Name des Rauschprofils (wenn Autoprofil ausgeschaltet ist).</translation>
    </message>
    <message>
        <source>noisereduction</source>
        <translation>noisereduction</translation>
    </message>
    <message>
        <source>Turbo Mode</source>
        <translation>Turbomodus</translation>
    </message>
    <message>
        <source>Enable Turbo Mode.&lt;br&gt;A faster processing mode that results in a slightly lower quality result.</source>
        <translation>Turbomodus einschalten.&lt;br&gt;Schnellere Verarbeitung mit etwas geringerer Qualität.</translation>
    </message>
    <message>
        <source>Coarse Processing</source>
        <translation>Grobe Verarbeitung</translation>
    </message>
    <message>
        <source>Enable coarse noise processing.</source>
        <translation>Verarbeitung von grobem Rauschen einschalten.</translation>
    </message>
    <message>
        <source>Luma Strength</source>
        <translation>Luma-Stärke</translation>
    </message>
    <message>
        <source>Luma Smoothness</source>
        <translation>Luma-Glättung</translation>
    </message>
    <message>
        <source>Luma Contrast</source>
        <translation>Luma-Kontrast</translation>
    </message>
    <message>
        <source>Chroma Strength</source>
        <translation>Chroma-Stärke</translation>
    </message>
    <message>
        <source>Chroma Smoothness</source>
        <translation>Chroma-Glättung</translation>
    </message>
    <message>
        <source>Chroma Contrast</source>
        <translation>Chroma-Kontrast</translation>
    </message>
    <message>
        <source>Unsharp Mask Amount</source>
        <translation>Betrag für Unscharf maskieren</translation>
    </message>
    <message>
        <source>Unsharp Mask Radius</source>
        <translation>Radius für Unscharf maskieren</translation>
    </message>
    <message>
        <source>Automatic tint correction</source>
        <translation>Automatische Tönungskorrektur</translation>
    </message>
    <message>
        <source>Enable Noise Removal</source>
        <translation>Rauschminderung einschalten</translation>
    </message>
    <message>
        <source>Preset</source>
        <translation>Vorgabe</translation>
    </message>
    <message>
        <source>The preset of noise removal</source>
        <translation>Die Vorgabe der Rauschminderung</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Stärke</translation>
    </message>
    <message>
        <source>The reduction of noise</source>
        <translation>Die Minderung des Rauschens</translation>
    </message>
    <message>
        <source>Details</source>
        <translation>Details</translation>
    </message>
    <message>
        <source>The clarity of edge</source>
        <translation>Die Klarheit der Kanten</translation>
    </message>
    <message>
        <source>Red Level</source>
        <translation>Rotwert</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rot</translation>
    </message>
    <message>
        <source>Green Level</source>
        <translation>Grünwert</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Grün</translation>
    </message>
    <message>
        <source>Blue Level</source>
        <translation>Blauwert</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blau</translation>
    </message>
    <message>
        <source>Hue</source>
        <translation>Farbton</translation>
    </message>
    <message>
        <source>Vibrance</source>
        <translation>Dynamik</translation>
    </message>
    <message>
        <source>Use HSL</source>
        <translation>HSL verwenden</translation>
    </message>
    <message>
        <source>Use the HSL color space.</source>
        <translation>Den HSL-Farbraum verwenden.</translation>
    </message>
    <message>
        <source>Use HSV</source>
        <translation>HSV verwenden</translation>
    </message>
    <message>
        <source>Use the HSV color space.</source>
        <translation>Den HSV-Farbraum verwenden.</translation>
    </message>
    <message>
        <source>Invert Layers</source>
        <translation>Ebenen umkehren</translation>
    </message>
    <message>
        <source>Invert layer, applying settings outside the currently selected regions</source>
        <translation>Ebene umkehren: Einstellungen außerhalb der ausgewählten Bereiche anwenden</translation>
    </message>
    <message>
        <source>Layer Opacity</source>
        <translation>Ebenendeckkraft</translation>
    </message>
    <message>
        <source>Transparency of the layer</source>
        <translation>Transparenz der Ebene</translation>
    </message>
    <message>
        <source>Color Correction</source>
        <translation>Farbkorrektur</translation>
    </message>
    <message>
        <source>Selective Color Data Settings</source>
        <translation>Dateneinstellungen der selektiven Farbe</translation>
    </message>
    <message>
        <source>Apply Curves</source>
        <translation>Kurven anwenden</translation>
    </message>
    <message>
        <source>Curve Points</source>
        <translation>Kurvenpunkte</translation>
    </message>
    <message>
        <source>Number of curve points</source>
        <translation>Anzahl der Kurvenpunkte</translation>
    </message>
    <message>
        <source>Curves Y Points</source>
        <translation>Y-Punkte der Kurven</translation>
    </message>
    <message>
        <source>Curve Y points</source>
        <translation>Y-Punkte der Kurve</translation>
    </message>
    <message>
        <source>Curves X Points</source>
        <translation>X-Punkte der Kurven</translation>
    </message>
    <message>
        <source>Curve X points</source>
        <translation>X-Punkte der Kurve</translation>
    </message>
    <message>
        <source>Curves Gamma Points</source>
        <translation>Gammapunkte der Kurven</translation>
    </message>
    <message>
        <source>Gamma points</source>
        <translation>Gammapunkte</translation>
    </message>
    <message>
        <source>Curves Output Min Level</source>
        <translation>Kurven: min. Ausgabewert</translation>
    </message>
    <message>
        <source>Output min level</source>
        <translation>Min. Ausgabewert</translation>
    </message>
    <message>
        <source>Curves Input Min Level</source>
        <translation>Kurven: min. Eingabewert</translation>
    </message>
    <message>
        <source>Input min level</source>
        <translation>Min. Eingabewert</translation>
    </message>
    <message>
        <source>Curves Input Max Level</source>
        <translation>Kurven: max. Eingabewert</translation>
    </message>
    <message>
        <source>Input max level</source>
        <translation>Max. Eingabewert</translation>
    </message>
    <message>
        <source>Curves Output Max Level</source>
        <translation>Kurven: max. Ausgabewert</translation>
    </message>
    <message>
        <source>Output max level</source>
        <translation>Max. Ausgabewert</translation>
    </message>
    <message>
        <source>Color Temperature</source>
        <translation>Farbtemperatur</translation>
    </message>
    <message>
        <source>Color Tint</source>
        <translation>Farbtönung</translation>
    </message>
    <message>
        <source>Enable Cropping</source>
        <translation>Zuschneiden einschalten</translation>
    </message>
    <message>
        <source>Enable cropping</source>
        <translation>Zuschneiden einschalten</translation>
    </message>
    <message>
        <source>Lock Aspect</source>
        <translation>Verhältnis festhalten</translation>
    </message>
    <message>
        <source>Lock the current aspect ratio</source>
        <translation>Das aktuelle Seitenverhältnis festhalten</translation>
    </message>
    <message>
        <source>Crop Type</source>
        <translation>Zuschnittart</translation>
    </message>
    <message>
        <source>Crop to pixel size or aspect ratio</source>
        <translation>Auf Pixelgröße oder Seitenverhältnis zuschneiden</translation>
    </message>
    <message>
        <source>Crop Left</source>
        <translation>Zuschnitt links</translation>
    </message>
    <message>
        <source>Location of the left side of the crop in resolution independent coordinates</source>
        <translation>Linke Seite des Zuschnitts in auflösungsunabhängigen Koordinaten</translation>
    </message>
    <message>
        <source>Crop Top</source>
        <translation>Zuschnitt oben</translation>
    </message>
    <message>
        <source>Location of the top of the crop in resolution independent coordinates</source>
        <translation>Oberkante des Zuschnitts in auflösungsunabhängigen Koordinaten</translation>
    </message>
    <message>
        <source>Crop Height</source>
        <translation>Zuschnitthöhe</translation>
    </message>
    <message>
        <source>Height of the crop</source>
        <translation>Höhe des Zuschnitts</translation>
    </message>
    <message>
        <source>Crop Width</source>
        <translation>Zuschnittbreite</translation>
    </message>
    <message>
        <source>Width of the crop</source>
        <translation>Breite des Zuschnitts</translation>
    </message>
    <message>
        <source>Pixels Per Unit</source>
        <translation>Pixel pro Einheit</translation>
    </message>
    <message>
        <source>Crop pixels per unit</source>
        <translation>Pixel pro Einheit des Zuschnitts</translation>
    </message>
    <message>
        <source>Crop Sticky X</source>
        <translation>Zuschnitt fixiert X</translation>
    </message>
    <message>
        <source>Crop Sticky Y</source>
        <translation>Zuschnitt fixiert Y</translation>
    </message>
    <message>
        <source>Crop Preset</source>
        <translation>Zuschnittvorgabe</translation>
    </message>
    <message>
        <source>Crop Menu Setting</source>
        <translation>Menüeinstellung des Zuschnitts</translation>
    </message>
    <message>
        <source>Date</source>
        <translation>Datum</translation>
    </message>
    <message>
        <source>Digitized Date</source>
        <translation>Digitalisierungsdatum</translation>
    </message>
    <message>
        <source>Title</source>
        <translation>Titel</translation>
    </message>
    <message>
        <source>Priority</source>
        <translation>Priorität</translation>
    </message>
    <message>
        <source>Category</source>
        <translation>Kategorie</translation>
    </message>
    <message>
        <source>Supp. Category</source>
        <translation>Zusatzkategorie</translation>
    </message>
    <message>
        <source>Creator</source>
        <translation>Urheber</translation>
    </message>
    <message>
        <source>Creator&apos;s Job Title</source>
        <translation>Berufsbezeichnung des Urhebers</translation>
    </message>
    <message>
        <source>Credit</source>
        <translation>Bildnachweis</translation>
    </message>
    <message>
        <source>Caption</source>
        <translation>Bildunterschrift</translation>
    </message>
    <message>
        <source>Caption Writer</source>
        <translation>Verfasser der Bildunterschrift</translation>
    </message>
    <message>
        <source>City</source>
        <translation>Stadt</translation>
    </message>
    <message>
        <source>State</source>
        <translation>Bundesland</translation>
    </message>
    <message>
        <source>Country</source>
        <translation>Land</translation>
    </message>
    <message>
        <source>Country Code</source>
        <translation>Ländercode</translation>
    </message>
    <message>
        <source>Headline</source>
        <translation>Überschrift</translation>
    </message>
    <message>
        <source>Instructions</source>
        <translation>Anweisungen</translation>
    </message>
    <message>
        <source>Job ID</source>
        <translation>Job-ID</translation>
    </message>
    <message>
        <source>Source</source>
        <translation>Quelle</translation>
    </message>
    <message>
        <source>Subject</source>
        <translation>Thema</translation>
    </message>
    <message>
        <source>Int. Genre</source>
        <translation>Int. Genre</translation>
    </message>
    <message>
        <source>Creator&apos;s City</source>
        <translation>Stadt des Urhebers</translation>
    </message>
    <message>
        <source>Creator&apos;s Country</source>
        <translation>Land des Urhebers</translation>
    </message>
    <message>
        <source>Creator&apos;s Address</source>
        <translation>Adresse des Urhebers</translation>
    </message>
    <message>
        <source>Creator&apos;s Postal Code</source>
        <translation>Postleitzahl des Urhebers</translation>
    </message>
    <message>
        <source>Creator&apos;s State</source>
        <translation>Bundesland des Urhebers</translation>
    </message>
    <message>
        <source>Creator&apos;s Email</source>
        <translation>E-Mail des Urhebers</translation>
    </message>
    <message>
        <source>Creator&apos;s Phone</source>
        <translation>Telefon des Urhebers</translation>
    </message>
    <message>
        <source>Creator&apos;s Website</source>
        <translation>Website des Urhebers</translation>
    </message>
    <message>
        <source>Usage Terms</source>
        <translation>Nutzungsbedingungen</translation>
    </message>
    <message>
        <source>Location</source>
        <translation>Ort</translation>
    </message>
    <message>
        <source>Subject Code</source>
        <translation>Themencode</translation>
    </message>
    <message>
        <source>Scene</source>
        <translation>Szene</translation>
    </message>
    <message>
        <source>Pick</source>
        <translation>Gewählt</translation>
    </message>
    <message>
        <source>Image has been tagged</source>
        <translation>Bild wurde markiert</translation>
    </message>
    <message>
        <source>Keyword List</source>
        <translation>Stichwortliste</translation>
    </message>
    <message>
        <source>&lt;h3&gt;Keyword List&lt;/h3&gt;&lt;p&gt;Shows keywords from all selected versions.&lt;/p&gt;&lt;p&gt;Keywords in &lt;font color=&apos;#8DB98D&apos;&gt;green&lt;/font&gt; are applied to only the active version.&lt;/p&gt;&lt;p&gt;Keywords in &lt;font color=&apos;#BC8B8D&apos;&gt;red&lt;/font&gt; are applied to only some of the selected versions.&lt;/p&gt;</source>
        <translation>&lt;h3&gt;Stichwortliste&lt;/h3&gt;&lt;p&gt;Zeigt die Stichwörter aller ausgewählten Versionen.&lt;/p&gt;&lt;p&gt;&lt;font color=&apos;#8DB98D&apos;&gt;Grüne&lt;/font&gt; Stichwörter hat nur die aktive Version.&lt;/p&gt;&lt;p&gt;&lt;font color=&apos;#BC8B8D&apos;&gt;Rote&lt;/font&gt; Stichwörter haben nur einige der ausgewählten Versionen.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Bewertung</translation>
    </message>
    <message>
        <source>Label</source>
        <translation>Etikett</translation>
    </message>
    <message>
        <source>Enable Lens Correction</source>
        <translation>Objektivkorrektur einschalten</translation>
    </message>
    <message>
        <source>Enable lens correction</source>
        <translation>Objektivkorrektur einschalten</translation>
    </message>
    <message>
        <source>3rd order coefficient (a)</source>
        <translation>Koeffizient 3. Ordnung (a)</translation>
    </message>
    <message>
        <source>Third order radial correction coefficient</source>
        <translation>Koeffizient dritter Ordnung der radialen Korrektur</translation>
    </message>
    <message>
        <source>2nd order coefficient (b)</source>
        <translation>Koeffizient 2. Ordnung (b)</translation>
    </message>
    <message>
        <source>Second order radial correction coefficient</source>
        <translation>Koeffizient zweiter Ordnung der radialen Korrektur</translation>
    </message>
    <message>
        <source>1st order coefficient (c)</source>
        <translation>Koeffizient 1. Ordnung (c)</translation>
    </message>
    <message>
        <source>First order radial correction coefficient</source>
        <translation>Koeffizient erster Ordnung der radialen Korrektur</translation>
    </message>
    <message>
        <source>Resize</source>
        <translation>Größe ändern</translation>
    </message>
    <message>
        <source>Resize the image to prevent blank edges</source>
        <translation>Bildgröße ändern, um leere Ränder zu vermeiden</translation>
    </message>
    <message>
        <source>Focal length to use for the correction</source>
        <translation>Brennweite für die Korrektur</translation>
    </message>
    <message>
        <source>Enable CA Correction</source>
        <translation>CA-Korrektur einschalten</translation>
    </message>
    <message>
        <source>Enable chromatic aberration correction.</source>
        <translation>Korrektur der chromatischen Aberration einschalten.</translation>
    </message>
    <message>
        <source>CA: Red/Cyan shift</source>
        <translation>CA: Verschiebung Rot/Cyan</translation>
    </message>
    <message>
        <source>Adjust red channel to correct red or cyan fringes.</source>
        <translation>Rotkanal anpassen, um rote oder cyanfarbene Säume zu korrigieren.</translation>
    </message>
    <message>
        <source>CA: Blue/Yellow shift</source>
        <translation>CA: Verschiebung Blau/Gelb</translation>
    </message>
    <message>
        <source>Adjust blue channel to correct blue or yellow fringes.</source>
        <translation>Blaukanal anpassen, um blaue oder gelbe Säume zu korrigieren.</translation>
    </message>
    <message>
        <source>Enable Vignette</source>
        <translation>Vignette einschalten</translation>
    </message>
    <message>
        <source>Enable vignette</source>
        <translation>Vignette einschalten</translation>
    </message>
    <message>
        <source>Vignette Radius</source>
        <translation>Vignettenradius</translation>
    </message>
    <message>
        <source>Set the edge of the vignette area</source>
        <translation>Den Rand der Vignette festlegen</translation>
    </message>
    <message>
        <source>Vignette Amount</source>
        <translation>Vignettenbetrag</translation>
    </message>
    <message>
        <source>The darkness of the vignette</source>
        <translation>Die Dunkelheit der Vignette</translation>
    </message>
    <message>
        <source>Camera Manufacturer</source>
        <translation>Kamerahersteller</translation>
    </message>
    <message>
        <source>Camera Model</source>
        <translation>Kameramodell</translation>
    </message>
    <message>
        <source>Lens Name</source>
        <translation>Objektivname</translation>
    </message>
    <message>
        <source>GPS Timestamp</source>
        <translation>GPS-Zeitstempel</translation>
    </message>
    <message>
        <source>GPS Date Stamp</source>
        <translation>GPS-Datumsstempel</translation>
    </message>
    <message>
        <source>GPS Map Datum</source>
        <translation>GPS-Kartendatum</translation>
    </message>
    <message>
        <source>GPS Area Name</source>
        <translation>GPS-Gebietsname</translation>
    </message>
    <message>
        <source>GPS Processing</source>
        <translation>GPS-Verarbeitung</translation>
    </message>
    <message>
        <source>Enable Mirror</source>
        <translation>Spiegeln einschalten</translation>
    </message>
    <message>
        <source>Invert</source>
        <translation>Umkehren</translation>
    </message>
    <message>
        <source>Enable Invert</source>
        <translation>Umkehren einschalten</translation>
    </message>
    <message>
        <source>RAW De-Noise Enabled</source>
        <translation>RAW-Entrauschen eingeschaltet</translation>
    </message>
    <message>
        <source>Enable RAW De-Noise</source>
        <translation>RAW-Entrauschen einschalten</translation>
    </message>
    <message>
        <source>RAW Noise Smoothing Enabled</source>
        <translation>RAW-Rauschglättung eingeschaltet</translation>
    </message>
    <message>
        <source>Enable RAW Noise Smoothing</source>
        <translation>RAW-Rauschglättung einschalten</translation>
    </message>
    <message>
        <source>RAW De-Noise Threshold</source>
        <translation>Schwellenwert für RAW-Entrauschen</translation>
    </message>
    <message>
        <source>RAW De-Noise activation threshold</source>
        <translation>Schwellenwert, ab dem RAW-Entrauschen wirkt</translation>
    </message>
    <message>
        <source>RAW De-Noise Blending</source>
        <translation>Mischung für RAW-Entrauschen</translation>
    </message>
    <message>
        <source>RAW De-Noise activation lower blend limit</source>
        <translation>Untere Mischgrenze, ab der RAW-Entrauschen wirkt</translation>
    </message>
    <message>
        <source>Local Contrast Enabled</source>
        <translation>Lokaler Kontrast eingeschaltet</translation>
    </message>
    <message>
        <source>Enable Local Contrast</source>
        <translation>Lokalen Kontrast einschalten</translation>
    </message>
    <message>
        <source>Local Contrast Radius</source>
        <translation>Radius des lokalen Kontrasts</translation>
    </message>
    <message>
        <source>Local Contrast Strength</source>
        <translation>Stärke des lokalen Kontrasts</translation>
    </message>
    <message>
        <source>Local Contrast Debug</source>
        <translation>Debug für lokalen Kontrast</translation>
    </message>
    <message>
        <source>Enable Local Contrast Debug Image</source>
        <translation>Debug-Bild für lokalen Kontrast einschalten</translation>
    </message>
    <message>
        <source>Enable Input ICC Profile</source>
        <translation>ICC-Eingabeprofil einschalten</translation>
    </message>
    <message>
        <source>Enable a custom input ICC profile</source>
        <translation>Eigenes ICC-Eingabeprofil einschalten</translation>
    </message>
    <message>
        <source>Input ICC Profile</source>
        <translation>ICC-Eingabeprofil</translation>
    </message>
    <message>
        <source>Use a custom input ICC profile</source>
        <translation>Eigenes ICC-Eingabeprofil verwenden</translation>
    </message>
    <message>
        <source>Enable RAW Exposure</source>
        <translation>RAW-Belichtung einschalten</translation>
    </message>
    <message>
        <source>RAW Exposure Compensation</source>
        <translation>RAW-Belichtungskorrektur</translation>
    </message>
    <message>
        <source>RAW Exposure compensation when camera profiling</source>
        <translation>RAW-Belichtungskorrektur beim Profilieren der Kamera</translation>
    </message>
    <message>
        <source>Redeye Size</source>
        <translation>Größe roter Augen</translation>
    </message>
    <message>
        <source>Size of redeye</source>
        <translation>Größe der roten Augen</translation>
    </message>
    <message>
        <source>Redeye Removal Track</source>
        <translation>Spur für Rote Augen entfernen</translation>
    </message>
    <message>
        <source>Remove Redeye Track</source>
        <translation>Spur für Rote Augen entfernen</translation>
    </message>
    <message>
        <source>Redeye Removal Track Stra</source>
        <translation>Spur für Rote Augen entfernen (Begradigen)</translation>
    </message>
    <message>
        <source>Remove Redeye Track Stra</source>
        <translation>Spur für Rote Augen entfernen (Begradigen)</translation>
    </message>
    <message>
        <source>Redeye Removal Track Crop</source>
        <translation>Spur für Rote Augen entfernen (Zuschnitt)</translation>
    </message>
    <message>
        <source>Remove Redeye Track Crop</source>
        <translation>Spur für Rote Augen entfernen (Zuschnitt)</translation>
    </message>
    <message>
        <source>Enable Redeye Removal</source>
        <translation>Korrektur roter Augen einschalten</translation>
    </message>
    <message>
        <source>Flash did not fire</source>
        <translation>Blitz nicht ausgelöst</translation>
    </message>
    <message>
        <source>Flash fired</source>
        <translation>Blitz ausgelöst</translation>
    </message>
    <message>
        <source>Strobe return light not detected</source>
        <translation>Kein Reflexlicht erkannt</translation>
    </message>
    <message>
        <source>Strobe return light detected</source>
        <translation>Reflexlicht erkannt</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode</source>
        <translation>Blitz ausgelöst, Blitz erzwungen</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, return light not detected</source>
        <translation>Blitz ausgelöst, Blitz erzwungen, kein Reflexlicht erkannt</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, return light detected</source>
        <translation>Blitz ausgelöst, Blitz erzwungen, Reflexlicht erkannt</translation>
    </message>
    <message>
        <source>Flash did not fire, compulsory flash mode</source>
        <translation>Blitz nicht ausgelöst, Blitz unterdrückt</translation>
    </message>
    <message>
        <source>Flash did not fire, auto mode</source>
        <translation>Blitz nicht ausgelöst, Automatik</translation>
    </message>
    <message>
        <source>Flash fired, auto mode</source>
        <translation>Blitz ausgelöst, Automatik</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, return light not detected</source>
        <translation>Blitz ausgelöst, Automatik, kein Reflexlicht erkannt</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, return light detected</source>
        <translation>Blitz ausgelöst, Automatik, Reflexlicht erkannt</translation>
    </message>
    <message>
        <source>No flash function</source>
        <translation>Keine Blitzfunktion</translation>
    </message>
    <message>
        <source>Flash fired, red-eye reduction mode</source>
        <translation>Blitz ausgelöst, Rote-Augen-Reduzierung</translation>
    </message>
    <message>
        <source>Flash fired, red-eye reduction mode, return light not detected</source>
        <translation>Blitz ausgelöst, Rote-Augen-Reduzierung, kein Reflexlicht erkannt</translation>
    </message>
    <message>
        <source>Flash fired, red-eye reduction mode, return light detected</source>
        <translation>Blitz ausgelöst, Rote-Augen-Reduzierung, Reflexlicht erkannt</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, red-eye reduction mode</source>
        <translation>Blitz ausgelöst, Blitz erzwungen, Rote-Augen-Reduzierung</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, red-eye reduction mode, return light not detected</source>
        <translation>Blitz ausgelöst, Blitz erzwungen, Rote-Augen-Reduzierung, kein Reflexlicht erkannt</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, red-eye reduction mode, return light detected</source>
        <translation>Blitz ausgelöst, Blitz erzwungen, Rote-Augen-Reduzierung, Reflexlicht erkannt</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, red-eye reduction mode</source>
        <translation>Blitz ausgelöst, Automatik, Rote-Augen-Reduzierung</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, return light not detected, red-eye reduction mode</source>
        <translation>Blitz ausgelöst, Automatik, kein Reflexlicht erkannt, Rote-Augen-Reduzierung</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, return light detected, red-eye reduction mode</source>
        <translation>Blitz ausgelöst, Automatik, Reflexlicht erkannt, Rote-Augen-Reduzierung</translation>
    </message>
    <message>
        <source>Unknown</source>
        <translation>Unbekannt</translation>
    </message>
    <message>
        <source>Daylight</source>
        <translation>Tageslicht</translation>
    </message>
    <message>
        <source>Fluorescent</source>
        <translation>Leuchtstoff</translation>
    </message>
    <message>
        <source>Tungsten (incandescent light)</source>
        <translation>Glühlampe</translation>
    </message>
    <message>
        <source>Fine weather</source>
        <translation>Schönes Wetter</translation>
    </message>
    <message>
        <source>Cloudy weather</source>
        <translation>Bewölktes Wetter</translation>
    </message>
    <message>
        <source>Shade</source>
        <translation>Schatten</translation>
    </message>
    <message>
        <source>Daylight fluorescent (D 5700 - 7100K)</source>
        <translation>Leuchtstoff Tageslicht (D 5700 - 7100K)</translation>
    </message>
    <message>
        <source>Day white fluorescent (N 4600 - 5400K)</source>
        <translation>Leuchtstoff Tagesweiß (N 4600 - 5400K)</translation>
    </message>
    <message>
        <source>Cool white fluorescent (W 3900 - 4500K)</source>
        <translation>Leuchtstoff Kaltweiß (W 3900 - 4500K)</translation>
    </message>
    <message>
        <source>White fluorescent (WW 3200 - 3700K)</source>
        <translation>Leuchtstoff Weiß (WW 3200 - 3700K)</translation>
    </message>
    <message>
        <source>Standard light A</source>
        <translation>Normlicht A</translation>
    </message>
    <message>
        <source>Standard light B</source>
        <translation>Normlicht B</translation>
    </message>
    <message>
        <source>Standard light C</source>
        <translation>Normlicht C</translation>
    </message>
    <message>
        <source>D55</source>
        <translation>D55</translation>
    </message>
    <message>
        <source>D65</source>
        <translation>D65</translation>
    </message>
    <message>
        <source>D75</source>
        <translation>D75</translation>
    </message>
    <message>
        <source>D50</source>
        <translation>D50</translation>
    </message>
    <message>
        <source>ISO studio tungsten</source>
        <translation>ISO-Studiokunstlicht</translation>
    </message>
    <message>
        <source>Average</source>
        <translation>Durchschnitt</translation>
    </message>
    <message>
        <source>Center-Weighted Average</source>
        <translation>Mittenbetont</translation>
    </message>
    <message>
        <source>Spot</source>
        <translation>Spot</translation>
    </message>
    <message>
        <source>Multi-Spot</source>
        <translation>Multi-Spot</translation>
    </message>
    <message>
        <source>Multi-Segment</source>
        <translation>Mehrfeld</translation>
    </message>
    <message>
        <source>Partial</source>
        <translation>Selektiv</translation>
    </message>
    <message>
        <source>Manual</source>
        <translation>Manuell</translation>
    </message>
    <message>
        <source>Program AE</source>
        <translation>Programmautomatik</translation>
    </message>
    <message>
        <source>Aperture Priority</source>
        <translation>Zeitautomatik</translation>
    </message>
    <message>
        <source>Shutter Speed Priority</source>
        <translation>Blendenautomatik</translation>
    </message>
    <message>
        <source>Creative (Slow Speed)</source>
        <translation>Kreativ (lange Zeit)</translation>
    </message>
    <message>
        <source>Action (High Speed)</source>
        <translation>Action (kurze Zeit)</translation>
    </message>
    <message>
        <source>Portrait</source>
        <translation>Porträt</translation>
    </message>
    <message>
        <source>Landscape</source>
        <translation>Querformat</translation>
    </message>
    <message>
        <source>Auto Exposure</source>
        <translation>Automatische Belichtung</translation>
    </message>
    <message>
        <source>Manual Exposure</source>
        <translation>Manuelle Belichtung</translation>
    </message>
    <message>
        <source>Auto Bracket</source>
        <translation>Belichtungsreihe</translation>
    </message>
    <message>
        <source>Portrait - CCW</source>
        <translation>Hochformat - links</translation>
    </message>
    <message>
        <source>Portrait - CW</source>
        <translation>Hochformat - rechts</translation>
    </message>
    <message>
        <source>No units</source>
        <translation>Keine Einheiten</translation>
    </message>
    <message>
        <source>Inches</source>
        <translation>Zoll</translation>
    </message>
    <message>
        <source>Centimeters</source>
        <translation>Zentimeter</translation>
    </message>
    <message>
        <source>Directly Photographed</source>
        <translation>Direkt fotografiert</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Gelb</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Violett</translation>
    </message>
    <message>
        <source>Untagged</source>
        <translation>Unmarkiert</translation>
    </message>
    <message>
        <source>Tagged as Pick</source>
        <translation>Als gewählt markiert</translation>
    </message>
    <message>
        <source>Tagged as Reject</source>
        <translation>Als abgelehnt markiert</translation>
    </message>
    <message>
        <source>Incandescent</source>
        <translation>Glühlampe</translation>
    </message>
    <message>
        <source>Sunny</source>
        <translation>Sonnig</translation>
    </message>
    <message>
        <source>Cloudy</source>
        <translation>Bewölkt</translation>
    </message>
    <message>
        <source>Shady</source>
        <translation>Schatten</translation>
    </message>
    <message>
        <source>Click White</source>
        <translation>Weißpipette</translation>
    </message>
    <message>
        <source>Custom Kelvin</source>
        <translation>Eigene Kelvin</translation>
    </message>
    <message>
        <source>Product</source>
        <translation>Produkt</translation>
    </message>
    <message>
        <source>Wedding</source>
        <translation>Hochzeit</translation>
    </message>
    <message>
        <source>Event</source>
        <translation>Veranstaltung</translation>
    </message>
    <message>
        <source>Product Reduced</source>
        <translation>Produkt reduziert</translation>
    </message>
    <message>
        <source>Product Grayscale</source>
        <translation>Produkt Graustufen</translation>
    </message>
    <message>
        <source>Portrait Reduced</source>
        <translation>Porträt reduziert</translation>
    </message>
    <message>
        <source>Portrait Grayscale</source>
        <translation>Porträt Graustufen</translation>
    </message>
    <message>
        <source>High Contrast</source>
        <translation>Hoher Kontrast</translation>
    </message>
    <message>
        <source>Rotated Left 90°</source>
        <translation>90° links gedreht</translation>
    </message>
    <message>
        <source>Rotated 180°</source>
        <translation>180° gedreht</translation>
    </message>
    <message>
        <source>Rotated Right 90°</source>
        <translation>90° rechts gedreht</translation>
    </message>
    <message>
        <source>Auto</source>
        <translation>Auto</translation>
    </message>
    <message>
        <source>Standard</source>
        <translation>Standard</translation>
    </message>
    <message>
        <source>Normal</source>
        <translation>Normal</translation>
    </message>
    <message>
        <source>None - Linear</source>
        <translation>Ohne - Linear</translation>
    </message>
    <message>
        <source>Tint Max</source>
        <translation>Tönung max.</translation>
    </message>
    <message>
        <source>Tint Min</source>
        <translation>Tönung min.</translation>
    </message>
    <message>
        <source>f/%1</source>
        <translation>f/%1</translation>
    </message>
    <message>
        <source>%1 sec</source>
        <translation>%1 s</translation>
    </message>
    <message>
        <source>%1 mm</source>
        <translation>%1 mm</translation>
    </message>
    <message>
        <source>Not Set</source>
        <translation>Nicht gesetzt</translation>
    </message>
    <message>
        <source>%1 bits per sample</source>
        <translation>%1 Bit pro Kanal</translation>
    </message>
    <message>
        <source>RGB: %1 R: %2 G: %3 B: %4</source>
        <translation>RGB: %1 R: %2 G: %3 B: %4</translation>
    </message>
    <message>
        <source>None</source>
        <translation>Ohne</translation>
    </message>
    <message>
        <source>Other light source </source>
        <translation>Andere Lichtquelle </translation>
    </message>
    <message>
        <source>Other</source>
        <translation>Andere</translation>
    </message>
    <message>
        <source>Unknown units</source>
        <translation>Unbekannte Einheiten</translation>
    </message>
    <message>
        <source>Curve Y Points</source>
        <translation>Y-Punkte der Kurve</translation>
    </message>
    <message>
        <source>Curve X Points</source>
        <translation>X-Punkte der Kurve</translation>
    </message>
    <message>
        <source>Selective Color Data</source>
        <translation>Daten der selektiven Farbe</translation>
    </message>
    <message>
        <source>As Shot</source>
        <translation>Wie Aufnahme</translation>
    </message>
    <message>
        <source>Tint Off</source>
        <translation>Tönung aus</translation>
    </message>
    <message>
        <source>ICC Profiled</source>
        <translation>ICC-Profil</translation>
    </message>
    <message>
        <source>Higher Contrast</source>
        <translation>Höherer Kontrast</translation>
    </message>
    <message>
        <source>Photo Info</source>
        <translation>Fotoinfo</translation>
    </message>
    <message>
        <source>Color Label</source>
        <translation>Farbetikett</translation>
    </message>
    <message>
        <source>Keywords</source>
        <translation>Stichwörter</translation>
    </message>
    <message>
        <source>Flag</source>
        <translation>Markierung</translation>
    </message>
    <message>
        <source>Camera Make</source>
        <translation>Kamerahersteller</translation>
    </message>
    <message>
        <source>Rights</source>
        <translation>Rechte</translation>
    </message>
    <message>
        <source>Date/Time</source>
        <translation>Datum/Uhrzeit</translation>
    </message>
    <message>
        <source>Image</source>
        <translation>Bild</translation>
    </message>
    <message>
        <source>Status</source>
        <translation>Status</translation>
    </message>
    <message>
        <source>ISO</source>
        <translation>ISO</translation>
    </message>
    <message>
        <source>Jan</source>
        <translation>Jan</translation>
    </message>
    <message>
        <source>Feb</source>
        <translation>Feb</translation>
    </message>
    <message>
        <source>Mar</source>
        <translation>Mär</translation>
    </message>
    <message>
        <source>Apr</source>
        <translation>Apr</translation>
    </message>
    <message>
        <source>May</source>
        <translation>Mai</translation>
    </message>
    <message>
        <source>June</source>
        <translation>Juni</translation>
    </message>
    <message>
        <source>July</source>
        <translation>Juli</translation>
    </message>
    <message>
        <source>Aug</source>
        <translation>Aug</translation>
    </message>
    <message>
        <source>Sept</source>
        <translation>Sept</translation>
    </message>
    <message>
        <source>Oct</source>
        <translation>Okt</translation>
    </message>
    <message>
        <source>Nov</source>
        <translation>Nov</translation>
    </message>
    <message>
        <source>Dec</source>
        <translation>Dez</translation>
    </message>
    <message>
        <source>January</source>
        <translation>Januar</translation>
    </message>
    <message>
        <source>February</source>
        <translation>Februar</translation>
    </message>
    <message>
        <source>March</source>
        <translation>März</translation>
    </message>
    <message>
        <source>April</source>
        <translation>April</translation>
    </message>
    <message>
        <source>August</source>
        <translation>August</translation>
    </message>
    <message>
        <source>September</source>
        <translation>September</translation>
    </message>
    <message>
        <source>October</source>
        <translation>Oktober</translation>
    </message>
    <message>
        <source>November</source>
        <translation>November</translation>
    </message>
    <message>
        <source>December</source>
        <translation>Dezember</translation>
    </message>
    <message>
        <source>Monday</source>
        <translation>Montag</translation>
    </message>
    <message>
        <source>Tuesday</source>
        <translation>Dienstag</translation>
    </message>
    <message>
        <source>Wednesday</source>
        <translation>Mittwoch</translation>
    </message>
    <message>
        <source>Thursday</source>
        <translation>Donnerstag</translation>
    </message>
    <message>
        <source>Friday</source>
        <translation>Freitag</translation>
    </message>
    <message>
        <source>Saturday</source>
        <translation>Samstag</translation>
    </message>
    <message>
        <source>Sunday</source>
        <translation>Sonntag</translation>
    </message>
    <message>
        <source> midnight</source>
        <translation> Mitternacht</translation>
    </message>
    <message>
        <source> noon</source>
        <translation> Mittag</translation>
    </message>
    <message>
        <source> AM</source>
        <translation> Uhr vormittags</translation>
    </message>
    <message>
        <source> PM</source>
        <translation> Uhr nachmittags</translation>
    </message>
    <message>
        <source>Transform fails for working profile %1</source>
        <translation>Umwandlung für Arbeitsprofil %1 fehlgeschlagen</translation>
    </message>
    <message>
        <source>The colors can&apos;t be converted to %1</source>
        <translation>Die Farben können nicht nach %1 umgewandelt werden</translation>
    </message>
    <message>
        <source>Demosaic failed</source>
        <translation>Demosaicing fehlgeschlagen</translation>
    </message>
    <message>
        <source>Current settings layer is NULL</source>
        <translation>Aktuelle Einstellungsebene ist NULL</translation>
    </message>
    <message>
        <source>Current option list is NULL</source>
        <translation>Aktuelle Optionsliste ist NULL</translation>
    </message>
    <message>
        <source>Name:	%1
</source>
        <translation>Name:	%1
</translation>
    </message>
    <message>
        <source>Author:	%1
</source>
        <translation>Autor:	%1
</translation>
    </message>
    <message>
        <source>Website:	%1
</source>
        <translation>Website:	%1
</translation>
    </message>
    <message>
        <source>Version:	%1
</source>
        <translation>Version:	%1
</translation>
    </message>
    <message>
        <source>A printing error has occurred. Printing cancelled.</source>
        <translation>Ein Druckfehler ist aufgetreten. Druck abgebrochen.</translation>
    </message>
    <message>
        <source>
Perhaps you do not have write access to %1?</source>
        <translation>
Vielleicht haben Sie keinen Schreibzugriff auf %1?</translation>
    </message>
    <message>
        <source>%1 can&apos;t be read.</source>
        <translation>%1 kann nicht gelesen werden.</translation>
    </message>
    <message>
        <source>The color profile %1 can&apos;t be read.</source>
        <translation>Das Farbprofil %1 kann nicht gelesen werden.</translation>
    </message>
    <message>
        <source>Settings not saved</source>
        <translation>Einstellungen nicht gespeichert</translation>
    </message>
    <message>
        <source>The latest changes to a photo could not be saved in its catalog. Glintmark keeps them and will try again.</source>
        <translation>Die letzten Änderungen an einem Foto konnten nicht in seinem Katalog gespeichert werden. Glintmark behält sie und versucht es weiter.</translation>
    </message>
    <message>
        <source>Out of memory</source>
        <translation>Arbeitsspeicher voll</translation>
    </message>
    <message>
        <source>Glintmark is unable to allocate additional memory, and will now close.</source>
        <translation>Glintmark bekommt keinen weiteren Arbeitsspeicher und wird jetzt beendet.</translation>
    </message>
    <message>
        <source>Disk error</source>
        <translation>Datenträgerfehler</translation>
    </message>
    <message>
        <source>Glintmark encountered an error writing to the disk and will now close</source>
        <translation>Beim Schreiben auf den Datenträger trat ein Fehler auf. Glintmark wird jetzt beendet</translation>
    </message>
    <message>
        <source>Adjust crop</source>
        <translation>Zuschnitt anpassen</translation>
    </message>
    <message>
        <source>Fit crop couldn&apos;t calculate the size.</source>
        <translation>Die Größe für das Einpassen des Zuschnitts konnte nicht berechnet werden.</translation>
    </message>
    <message>
        <source>Fit Crop</source>
        <translation>Zuschnitt einpassen</translation>
    </message>
    <message>
        <source>Select crop size</source>
        <translation>Zuschnittgröße auswählen</translation>
    </message>
    <message>
        <source>Select size couldn&apos;t calculate the dpi. Do you have an image selected?</source>
        <translation>Die dpi für die ausgewählte Größe konnten nicht berechnet werden. Ist ein Bild ausgewählt?</translation>
    </message>
    <message>
        <source>Adjust Layer</source>
        <translation>Anpassungsebene</translation>
    </message>
    <message>
        <source>Heal/Clone Layer</source>
        <translation>Reparier-/Klonebene</translation>
    </message>
    <message>
        <source>The batch was not started</source>
        <translation>Der Batch wurde nicht gestartet</translation>
    </message>
    <message>
        <source>The photos in %1 can&apos;t be read.</source>
        <translation>Die Fotos in %1 können nicht gelesen werden.</translation>
    </message>
    <message>
        <source>The folder %1 doesn&apos;t exist.</source>
        <translation>Es gibt keinen Ordner %1.</translation>
    </message>
    <message>
        <source>Presets</source>
        <translation>Vorgaben</translation>
    </message>
    <message>
        <source>Select a Profile</source>
        <translation>Profil auswählen</translation>
    </message>
    <message>
        <source>Color Profiles (*.icc *.icm)</source>
        <translation>Farbprofile (*.icc *.icm)</translation>
    </message>
    <message>
        <source>Pictures can&apos;t be converted to the colors of %1.</source>
        <translation>Bilder können nicht in die Farben von %1 umgewandelt werden.</translation>
    </message>
    <message>
        <source>Other...</source>
        <translation>Andere...</translation>
    </message>
    <message>
        <source>%1 selected of %2 image(s)</source>
        <translation>%1 von %2 Bild(ern) ausgewählt</translation>
    </message>
    <message>
        <source> (%1 hidden)</source>
        <translation> (%1 ausgeblendet)</translation>
    </message>
    <message>
        <source>Cancelled</source>
        <translation>Abgebrochen</translation>
    </message>
    <message>
        <source>Complete</source>
        <translation>Fertig</translation>
    </message>
    <message>
        <source>Starting</source>
        <translation>Start</translation>
    </message>
    <message>
        <source>%v of %m</source>
        <translation>%v von %m</translation>
    </message>
    <message>
        <source>Reset All</source>
        <translation>Alles zurücksetzen</translation>
    </message>
    <message>
        <source>Reset all adjustments</source>
        <translation>Alle Anpassungen zurücksetzen</translation>
    </message>
    <message>
        <source>A problem occurred the last time Glintmark 2 was running. For example, a corrupt or unreadable file might have caused the application to shut down.</source>
        <translation>Beim letzten Mal trat in Glintmark 2 ein Problem auf. Zum Beispiel könnte eine beschädigte oder unlesbare Datei das Programm beendet haben.</translation>
    </message>
    <message>
        <source>Do you want Glintmark 2 to return to the last set of files you were working with (Resume) or do you want to clear the last action (Cancel)? </source>
        <translation>Soll Glintmark 2 zu den zuletzt bearbeiteten Dateien zurückkehren (Fortsetzen), oder möchten Sie die letzte Aktion verwerfen (Abbrechen)? </translation>
    </message>
    <message>
        <source>Resume</source>
        <translation>Fortsetzen</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Abbrechen</translation>
    </message>
    <message>
        <source>Catalog:</source>
        <translation>Katalog:</translation>
    </message>
    <message>
        <source>Create</source>
        <translation>Erstellen</translation>
    </message>
    <message>
        <source>OpenCL Failure</source>
        <translation>OpenCL-Fehler</translation>
    </message>
    <message>
        <source>A problem has occurred with your OpenCL device.  OpenCL has been disabled.  The program will now restart.</source>
        <translation>Mit Ihrem OpenCL-Gerät ist ein Problem aufgetreten.  OpenCL wurde ausgeschaltet.  Das Programm wird jetzt neu gestartet.</translation>
    </message>
    <message>
        <source>OpenCL Initialization Failed</source>
        <translation>OpenCL-Initialisierung fehlgeschlagen</translation>
    </message>
    <message>
        <source>Auto Correction</source>
        <translation>Autokorrektur</translation>
    </message>
    <message>
        <source>Enable Auto Correction</source>
        <translation>Autokorrektur einschalten</translation>
    </message>
    <message>
        <source>Auto Correction Tint Control</source>
        <translation>Tönungssteuerung der Autokorrektur</translation>
    </message>
    <message>
        <source>The photo is no longer in its catalog.</source>
        <translation>Das Foto ist nicht mehr in seinem Katalog.</translation>
    </message>
    <message>
        <source>No files can be created in %1.</source>
        <translation>In %1 kann keine Datei angelegt werden.</translation>
    </message>
    <message>
        <source>No folder is selected.</source>
        <translation>Es ist kein Ordner gewählt.</translation>
    </message>
    <message>
        <source>The folder %1 can&apos;t be created.</source>
        <translation>Der Ordner %1 kann nicht erstellt werden.</translation>
    </message>
    <message>
        <source>It could not be copied to %1.</source>
        <translation>Es konnte nicht nach %1 kopiert werden.</translation>
    </message>
    <message>
        <source>It can&apos;t be read.</source>
        <translation>Es kann nicht gelesen werden.</translation>
    </message>
    <message>
        <source>Only one instance of Glintmark can run at a time.</source>
        <translation>Glintmark kann nicht mehrmals gleichzeitig laufen.</translation>
    </message>
    <message>
        <source>Landscape</source>
        <comment>exposure program</comment>
        <translation>Landschaft</translation>
    </message>
    <message>
        <source>not a raw file that can be read</source>
        <translation>keine lesbare RAW-Datei</translation>
    </message>
    <message>
        <source>the encoding doesn&apos;t match the colors</source>
        <translation>die Kodierung passt nicht zu den Farben</translation>
    </message>
    <message>
        <source>the file ends before the first row of its picture</source>
        <translation>die Datei endet vor der ersten Bildzeile</translation>
    </message>
    <message>
        <source>the file contains no image data</source>
        <translation>die Datei enthält keine Bilddaten</translation>
    </message>
    <message>
        <source>the picture is larger than the file can hold</source>
        <translation>das Bild ist größer, als die Datei fassen kann</translation>
    </message>
    <message>
        <source>the picture has no pixels</source>
        <translation>das Bild hat keine Pixel</translation>
    </message>
    <message>
        <source>black isn&apos;t below white</source>
        <translation>Schwarz liegt nicht unter Weiß</translation>
    </message>
    <message>
        <source>Fujifilm&apos;s compression</source>
        <translation>die Komprimierung von Fujifilm</translation>
    </message>
    <message>
        <source>Kodak&apos;s lossy JPEG</source>
        <translation>verlustbehaftetes JPEG von Kodak</translation>
    </message>
    <message>
        <source>Nikon&apos;s high efficiency compression</source>
        <translation>die hocheffiziente Komprimierung von Nikon</translation>
    </message>
    <message>
        <source>Panasonic&apos;s later compression</source>
        <translation>die neuere Komprimierung von Panasonic</translation>
    </message>
    <message>
        <source>Redcode</source>
        <translation>Redcode</translation>
    </message>
    <message>
        <source>Samsung&apos;s later compression</source>
        <translation>die neuere Komprimierung von Samsung</translation>
    </message>
    <message>
        <source>Sony&apos;s second lossless compression</source>
        <translation>die zweite verlustfreie Komprimierung von Sony</translation>
    </message>
    <message>
        <source>floating point DNG</source>
        <translation>Gleitkomma-DNG</translation>
    </message>
    <message>
        <source>lossy DNG</source>
        <translation>verlustbehaftetes DNG</translation>
    </message>
    <message>
        <source>this compression of DNG files</source>
        <translation>diese Komprimierung von DNG-Dateien</translation>
    </message>
    <message>
        <source>%1 is not supported</source>
        <translation>%1 wird nicht unterstützt</translation>
    </message>
    <message>
        <source>from a newer version</source>
        <translation>von einer neueren Version</translation>
    </message>
    <message>
        <source>from another version</source>
        <translation>von einer anderen Version</translation>
    </message>
    <message>
        <source>1/%1 sec</source>
        <translation>1/%1 s</translation>
    </message>
    <message>
        <source>Cancel Crop</source>
        <translation>Zuschneiden abbrechen</translation>
    </message>
    <message>
        <source>The disk with %1 isn&apos;t connected, or it is failing. Changes to the photo that is shown are kept in memory and saved as soon as it is back. Until then, nothing else can be changed there.</source>
        <translation>Der Datenträger mit %1 ist nicht verbunden oder defekt. Änderungen am angezeigten Foto bleiben im Arbeitsspeicher und werden gespeichert, sobald er wieder da ist. Bis dahin kann dort sonst nichts geändert werden.</translation>
    </message>
    <message>
        <source>It was copied, but the original can&apos;t be deleted.</source>
        <translation>Es wurde kopiert, aber das Original kann nicht gelöscht werden.</translation>
    </message>
    <message>
        <source>Glintmark is running on the computer &quot;%1&quot; with the same user folder. Close it there first. If it no longer runs there, delete this file:
%2</source>
        <translation>Glintmark läuft auf dem Computer „%1“ mit demselben Benutzerordner. Beenden Sie es zuerst dort. Falls es dort nicht mehr läuft, löschen Sie diese Datei:
%2</translation>
    </message>
    <message>
        <source>%1:</source>
        <translation>%1:</translation>
    </message>
    <message>
        <source>%1: %2</source>
        <translation>%1: %2</translation>
    </message>
    <message>
        <source>Exposure Program</source>
        <translation>Belichtungsprogramm</translation>
    </message>
    <message>
        <source>Manufacturer</source>
        <translation>Hersteller</translation>
    </message>
    <message>
        <source>It is not a regular file.</source>
        <translation>Das ist keine gewöhnliche Datei.</translation>
    </message>
    <message>
        <source>It is a link to %1.</source>
        <translation>Das ist eine Verknüpfung mit %1.</translation>
    </message>
</context>
<context>
    <name>Queue</name>
    <message>
        <source> copy</source>
        <translation> Kopie</translation>
    </message>
</context>
<context>
    <name>QueueKind</name>
    <message>
        <source>Duplicate batch &apos;%1&apos;</source>
        <translation>Batch „%1“ duplizieren</translation>
    </message>
    <message>
        <source>Rename batch &apos;%1&apos;</source>
        <translation>Batch „%1“ umbenennen</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>Löschen</translation>
    </message>
    <message>
        <source>Confirm delete</source>
        <translation>Löschen bestätigen</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Abbrechen</translation>
    </message>
    <message>
        <source>Delete batch &apos;%1&apos;</source>
        <translation>Batch „%1“ löschen</translation>
    </message>
    <message numerus="yes">
        <source>%n versions sent to %1 batch</source>
        <translation>
            <numerusform>%n Version an Batch %1 gesendet</numerusform>
            <numerusform>%n Versionen an Batch %1 gesendet</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n versions sent to %1 print batch</source>
        <translation>
            <numerusform>%n Version an Druck-Batch %1 gesendet</numerusform>
            <numerusform>%n Versionen an Druck-Batch %1 gesendet</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>QueueModel</name>
    <message>
        <source> (%1 of %2)</source>
        <translation> (%1 von %2)</translation>
    </message>
</context>
<context>
    <name>QueuePopupMenu</name>
    <message>
        <source>Select a source folder</source>
        <translation>Quellordner auswählen</translation>
    </message>
    <message>
        <source>Settings...</source>
        <translation>Einstellungen...</translation>
    </message>
    <message>
        <source>Change the batch settings</source>
        <translation>Die Einstellungen des Batches ändern</translation>
    </message>
    <message>
        <source>Process a folder (include subfolders)...</source>
        <translation>Ordner verarbeiten (mit Unterordnern)...</translation>
    </message>
    <message>
        <source>Process a folder (no subfolders)...</source>
        <translation>Ordner verarbeiten (ohne Unterordner)...</translation>
    </message>
    <message>
        <source>Send every item in a folder and all its subfolders to this batch.</source>
        <translation>Alle Elemente eines Ordners und seiner Unterordner an diesen Batch senden.</translation>
    </message>
    <message>
        <source>New...</source>
        <translation>Neu...</translation>
    </message>
    <message>
        <source>Duplicate</source>
        <translation>Duplizieren</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>Löschen</translation>
    </message>
    <message>
        <source>Rename</source>
        <translation>Umbenennen</translation>
    </message>
    <message>
        <source>Set shortcut...</source>
        <translation>Tastenkürzel festlegen...</translation>
    </message>
    <message>
        <source>Run</source>
        <translation>Starten</translation>
    </message>
    <message>
        <source>Job Name</source>
        <translation>Jobname</translation>
    </message>
    <message>
        <source>Set...</source>
        <translation>Festlegen...</translation>
    </message>
    <message>
        <source>Set the job name for this queue</source>
        <translation>Den Jobnamen dieses Batches festlegen</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Löschen</translation>
    </message>
    <message>
        <source>Clear the job name so that you will be prompted for it again.</source>
        <translation>Den Jobnamen löschen, damit wieder danach gefragt wird.</translation>
    </message>
    <message>
        <source>Destination Folder</source>
        <translation>Zielordner</translation>
    </message>
    <message>
        <source>Set the destination folder for this queue.</source>
        <translation>Den Zielordner dieses Batches festlegen.</translation>
    </message>
    <message>
        <source>Clear the destination so that you will be prompted for it again.</source>
        <translation>Das Ziel löschen, damit wieder danach gefragt wird.</translation>
    </message>
    <message>
        <source>Print</source>
        <translation>Drucken</translation>
    </message>
    <message>
        <source>Select a destination</source>
        <translation>Ziel auswählen</translation>
    </message>
</context>
<context>
    <name>QueueTableView</name>
    <message>
        <source>To create a batch, right-click here. Then drop photos on it.</source>
        <translation>Um einen Batch zu erstellen, klicken Sie hier mit der rechten Maustaste. Ziehen Sie dann Fotos darauf.</translation>
    </message>
</context>
<context>
    <name>QueueToolBox</name>
    <message>
        <source>Library</source>
        <translation>Bibliothek</translation>
    </message>
    <message>
        <source>File System</source>
        <translation>Dateisystem</translation>
    </message>
    <message>
        <source>Output</source>
        <translation>Ausgabe</translation>
    </message>
</context>
<context>
    <name>RatingControls</name>
    <message>
        <source>Rate %1 star(s)</source>
        <translation>Mit %1 Stern(en) bewerten</translation>
    </message>
    <message>
        <source>Rotate Counter Clockwise</source>
        <translation>Gegen den Uhrzeigersinn drehen</translation>
    </message>
    <message>
        <source>Rotate Clockwise</source>
        <translation>Im Uhrzeigersinn drehen</translation>
    </message>
    <message>
        <source>Clear Label</source>
        <translation>Etikett entfernen</translation>
    </message>
    <message>
        <source>Rating = %1 Star(s)</source>
        <translation>Bewertung = %1 Stern(e)</translation>
    </message>
    <message>
        <source>None</source>
        <translation>Ohne</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rot</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Gelb</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Grün</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blau</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Violett</translation>
    </message>
    <message>
        <source>Label = </source>
        <translation>Etikett = </translation>
    </message>
    <message>
        <source>Clear Flag</source>
        <translation>Markierung entfernen</translation>
    </message>
    <message>
        <source>Flag as Pick</source>
        <translation>Als gewählt markieren</translation>
    </message>
    <message>
        <source>Flag as Reject</source>
        <translation>Als abgelehnt markieren</translation>
    </message>
    <message>
        <source>Rotate</source>
        <translation>Drehen</translation>
    </message>
</context>
<context>
    <name>RawNoise</name>
    <message>
        <source>Raw Noise</source>
        <translation>RAW-Rauschen</translation>
    </message>
    <message>
        <source>Remove Hot Pixels</source>
        <translation>Hotpixel entfernen</translation>
    </message>
    <message>
        <source>Smooth</source>
        <translation>Glätten</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Stärke</translation>
    </message>
    <message>
        <source>Blending</source>
        <translation>Mischung</translation>
    </message>
    <message>
        <source> %</source>
        <translation> %</translation>
    </message>
</context>
<context>
    <name>ReSetAllSettingsCommand</name>
    <message>
        <source>Reset all settings</source>
        <translation>Alle Einstellungen zurücksetzen</translation>
    </message>
    <message>
        <source>Reset all adjustments</source>
        <translation>Alle Anpassungen zurücksetzen</translation>
    </message>
</context>
<context>
    <name>RedeyeItem</name>
    <message>
        <source>Remove redeye</source>
        <translation>Rote Augen entfernen</translation>
    </message>
</context>
<context>
    <name>RedeyeToolSetting</name>
    <message>
        <source>Enable Redeye Removal</source>
        <translation>Korrektur roter Augen einschalten</translation>
    </message>
    <message>
        <source>Size:</source>
        <translation>Größe:</translation>
    </message>
    <message>
        <source>Redeye Tool</source>
        <translation>Rote-Augen-Werkzeug</translation>
    </message>
    <message>
        <source>Set redeye size</source>
        <translation>Größe der roten Augen festlegen</translation>
    </message>
    <message>
        <source>Enable/disable redeye</source>
        <translation>Korrektur roter Augen ein/aus</translation>
    </message>
</context>
<context>
    <name>RegionContextView</name>
    <message>
        <source>Blending</source>
        <translation>Mischung</translation>
    </message>
    <message>
        <source>Additive</source>
        <translation>Addieren</translation>
    </message>
    <message>
        <source>Subtractive</source>
        <translation>Subtrahieren</translation>
    </message>
    <message>
        <source>Change Blending Mode</source>
        <translation>Mischmodus ändern</translation>
    </message>
    <message>
        <source>Swap Source</source>
        <translation>Quelle tauschen</translation>
    </message>
    <message>
        <source>Swaps the source and destination areas.</source>
        <translation>Vertauscht Quell- und Zielbereich.</translation>
    </message>
    <message>
        <source>Swap clone source with destination.</source>
        <translation>Klonquelle und Ziel tauschen.</translation>
    </message>
</context>
<context>
    <name>ReloadMetadataCommand</name>
    <message>
        <source>Reload Metadata</source>
        <translation>Metadaten neu laden</translation>
    </message>
</context>
<context>
    <name>RemoveVersionCommand</name>
    <message>
        <source>Remove version</source>
        <translation>Version entfernen</translation>
    </message>
</context>
<context>
    <name>RenameDialog</name>
    <message>
        <source>Reset [jobseq]</source>
        <translation>[jobseq] zurücksetzen</translation>
    </message>
    <message>
        <source>Rename all Versions derived from Master Versions</source>
        <translation>Alle von Masterversionen abgeleiteten Versionen umbenennen</translation>
    </message>
    <message>
        <source>Rename Versions</source>
        <translation>Versionen umbenennen</translation>
    </message>
    <message>
        <source>custom</source>
        <translation>eigenes</translation>
    </message>
    <message>
        <source>last format used</source>
        <translation>zuletzt verwendetes Format</translation>
    </message>
    <message>
        <source>default</source>
        <translation>Standard</translation>
    </message>
    <message>
        <source>Select a renaming format for the output images.</source>
        <translation>Wählen Sie ein Umbenennungsformat für die Ausgabebilder aus.</translation>
    </message>
    <message>
        <source>Preview the selected renaming format</source>
        <translation>Vorschau des ausgewählten Umbenennungsformats</translation>
    </message>
    <message>
        <source>Starting value for the [rseq] renaming value</source>
        <translation>Startwert für den Umbenennungswert [rseq]</translation>
    </message>
    <message>
        <source>Check this option to rename all versions derived from
a single Master Version with a single renaming format</source>
        <translation>Einschalten, um alle von einer Masterversion
abgeleiteten Versionen mit einem Format umzubenennen</translation>
    </message>
    <message>
        <source>Save format</source>
        <translation>Format speichern</translation>
    </message>
    <message>
        <source>Format: </source>
        <translation>Format: </translation>
    </message>
    <message>
        <source>New Name: </source>
        <translation>Neuer Name: </translation>
    </message>
    <message>
        <source>Preview: </source>
        <translation>Vorschau: </translation>
    </message>
    <message>
        <source>Job name:</source>
        <translation>Jobname:</translation>
    </message>
    <message>
        <source>Next [rseq]</source>
        <translation>Nächste [rseq]</translation>
    </message>
    <message>
        <source>New Shortcut</source>
        <translation>Neues Kürzel</translation>
    </message>
    <message>
        <source>Enter a name for the renaming shortcut.</source>
        <translation>Geben Sie einen Namen für das Umbenennungskürzel ein.</translation>
    </message>
    <message>
        <source>new shortcut</source>
        <translation>neues Kürzel</translation>
    </message>
    <message>
        <source>Only the name in the catalog changes, not that of the file.</source>
        <translation>Nur der Name im Katalog ändert sich, nicht der Dateiname.</translation>
    </message>
    <message>
        <source>The file on the disk is renamed, too. It stays in its folder.</source>
        <translation>Auch die Datei wird umbenannt. Sie bleibt in ihrem Ordner.</translation>
    </message>
</context>
<context>
    <name>RenameFormats</name>
    <message>
        <source>Words in square brackets are replaced for each photo:</source>
        <translation>Was in eckigen Klammern steht, wird für jedes Foto ersetzt:</translation>
    </message>
    <message>
        <source>name of the file, and its extension</source>
        <translation>Name der Datei und ihre Endung</translation>
    </message>
    <message>
        <source>name of the version</source>
        <translation>Name der Version</translation>
    </message>
    <message>
        <source>when it was shot</source>
        <translation>Zeitpunkt der Aufnahme</translation>
    </message>
    <message>
        <source>parts of the date</source>
        <translation>Teile des Datums</translation>
    </message>
    <message>
        <source>a sequence number, and the same with four digits</source>
        <translation>eine fortlaufende Nummer, und dieselbe mit vier Ziffern</translation>
    </message>
    <message>
        <source>name of the job, and a counter of its own</source>
        <translation>Name des Jobs und eine Nummer darin</translation>
    </message>
    <message>
        <source>what it was shot with</source>
        <translation>womit es aufgenommen wurde</translation>
    </message>
    <message>
        <source>its metadata</source>
        <translation>seine Metadaten</translation>
    </message>
</context>
<context>
    <name>RenamePreferencesWidget</name>
    <message>
        <source>Renaming Formats</source>
        <translation>Umbenennungsformate</translation>
    </message>
    <message>
        <source>Format Name</source>
        <translation>Formatname</translation>
    </message>
    <message>
        <source>Format</source>
        <translation>Format</translation>
    </message>
    <message>
        <source>New format...</source>
        <translation>Neues Format...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Aktuelles entfernen</translation>
    </message>
    <message>
        <source>The formats could not be saved.</source>
        <translation>Die Formate konnten nicht gespeichert werden.</translation>
    </message>
</context>
<context>
    <name>RenameVersionCommand</name>
    <message>
        <source>Rename version</source>
        <translation>Version umbenennen</translation>
    </message>
</context>
<context>
    <name>RoundtripQueue</name>
    <message>
        <source>External Editor</source>
        <translation>Externer Editor</translation>
    </message>
</context>
<context>
    <name>SelectiveColorWidget</name>
    <message>
        <source>Selective Color</source>
        <translation>Selektive Farbe</translation>
    </message>
</context>
<context>
    <name>SequencesPreferencesWidget</name>
    <message>
        <source>Sequences</source>
        <translation>Sequenzen</translation>
    </message>
    <message>
        <source>Sequence Name</source>
        <translation>Sequenzname</translation>
    </message>
    <message>
        <source>Next Value</source>
        <translation>Nächster Wert</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Aktuelle entfernen</translation>
    </message>
</context>
<context>
    <name>SetToDefaultsCommand</name>
    <message>
        <source>Apply default: </source>
        <translation>Standard anwenden: </translation>
    </message>
    <message>
        <source>These settings can&apos;t be read. The photos they are meant for are unchanged: %1</source>
        <translation>Diese Einstellungen können nicht gelesen werden, und die Fotos, für die sie gedacht sind, bleiben unverändert: %1</translation>
    </message>
    <message>
        <source>Apply default settings</source>
        <translation>Standardeinstellungen anwenden</translation>
    </message>
</context>
<context>
    <name>SettingsCommands</name>
    <message>
        <source>Default Settings for JPEG and TIFF Files</source>
        <translation>Standardeinstellungen für JPEG- und TIFF-Dateien</translation>
    </message>
    <message>
        <source>Default Settings for Raw Files of This Camera</source>
        <translation>Standardeinstellungen für RAW-Dateien dieser Kamera</translation>
    </message>
    <message>
        <source>Default Settings for Raw Files</source>
        <translation>Standardeinstellungen für RAW-Dateien</translation>
    </message>
    <message>
        <source>Saved camera default settings </source>
        <translation>Kamera-Standardeinstellungen gespeichert </translation>
    </message>
    <message>
        <source>Saved default settings </source>
        <translation>Standardeinstellungen gespeichert </translation>
    </message>
    <message>
        <source>Save camera default settings was unsuccessful for </source>
        <translation>Speichern der Kamera-Standardeinstellungen fehlgeschlagen für </translation>
    </message>
    <message>
        <source>Save default settings was unsuccessful for </source>
        <translation>Speichern der Standardeinstellungen fehlgeschlagen für </translation>
    </message>
</context>
<context>
    <name>SettingsForm</name>
    <message>
        <source>Reset %1</source>
        <translation>%1 zurücksetzen</translation>
    </message>
</context>
<context>
    <name>SettingsLayer</name>
    <message>
        <source>Layer</source>
        <translation>Ebene</translation>
    </message>
</context>
<context>
    <name>SettingsLocationDialog</name>
    <message>
        <source>Choose Folder Locations</source>
        <translation>Ordner wählen</translation>
    </message>
    <message>
        <source>Glintmark 2 Settings Folder:</source>
        <translation>Einstellungsordner von Glintmark 2:</translation>
    </message>
    <message>
        <source>Glintmark 2 maintains a folder for your settings, cache, and user data.  This folder can become quite large and is accessed frequently by the program.

By default, this folder is located relative to your home folder. If you would like to choose an alternate location, select it now.

You can change this location at a later time, but it is recommended that you keep it in the original location. Relocating it later will reset the data in the folder.

If you decide to use an alternate location, please choose one located on a fast drive with lots of free space.</source>
        <translation>Glintmark 2 führt einen Ordner für Ihre Einstellungen, den Cache und Ihre Benutzerdaten.  Dieser Ordner kann recht groß werden, und das Programm greift oft darauf zu.

Normalerweise liegt er in Ihrem persönlichen Ordner. Wenn Sie einen anderen Ort möchten, wählen Sie ihn jetzt aus.

Sie können den Ort später ändern, sollten ihn aber besser beibehalten. Ein späterer Wechsel setzt die Daten im Ordner zurück.

Wenn Sie einen anderen Ort verwenden, wählen Sie bitte ein schnelles Laufwerk mit viel freiem Platz.</translation>
    </message>
    <message>
        <source>...</source>
        <translation>...</translation>
    </message>
    <message>
        <source>Glintmark 2 Catalog Location:</source>
        <translation>Katalogort von Glintmark 2:</translation>
    </message>
    <message>
        <source>Glintmark 2 also creates a default catalog folder for imported images. By default, this folder is created in your user &quot;Pictures&quot; folder.  You can create more catalogs in other locations later.</source>
        <translation>Glintmark 2 erstellt auch einen Standardkatalog für importierte Bilder. Normalerweise liegt er in Ihrem Ordner „Bilder“.  Sie können später weitere Kataloge an anderen Orten erstellen.</translation>
    </message>
</context>
<context>
    <name>SettingsReceiver</name>
    <message>
        <source>Reset all adjustments</source>
        <translation>Alle Anpassungen zurücksetzen</translation>
    </message>
    <message>
        <source>Recognize Lens</source>
        <translation>Objektiv erkennen</translation>
    </message>
</context>
<context>
    <name>SettingsRegion</name>
    <message>
        <source>Circle</source>
        <translation>Kreis</translation>
    </message>
    <message>
        <source>Polygon</source>
        <translation>Polygon</translation>
    </message>
    <message>
        <source>Curve</source>
        <translation>Kurve</translation>
    </message>
    <message>
        <source>Brush</source>
        <translation>Pinsel</translation>
    </message>
    <message>
        <source>Polygon Clone</source>
        <translation>Polygonklon</translation>
    </message>
    <message>
        <source>Curve Clone</source>
        <translation>Kurvenklon</translation>
    </message>
    <message>
        <source>Circle Clone</source>
        <translation>Kreisklon</translation>
    </message>
    <message>
        <source>Polygon Heal</source>
        <translation>Polygonreparatur</translation>
    </message>
    <message>
        <source>Curve Heal</source>
        <translation>Kurvenreparatur</translation>
    </message>
    <message>
        <source>Circle Heal</source>
        <translation>Kreisreparatur</translation>
    </message>
</context>
<context>
    <name>SettingsWindow</name>
    <message>
        <source>Adjust</source>
        <translation>Anpassen</translation>
    </message>
    <message>
        <source>Color</source>
        <translation>Farbe</translation>
    </message>
    <message>
        <source>Detail</source>
        <translation>Detail</translation>
    </message>
    <message>
        <source>Geometry</source>
        <translation>Geometrie</translation>
    </message>
    <message>
        <source>Effects</source>
        <translation>Effekte</translation>
    </message>
    <message>
        <source>Metadata</source>
        <translation>Metadaten</translation>
    </message>
    <message>
        <source>Plugins</source>
        <translation>Plug-ins</translation>
    </message>
    <message>
        <source>Tools</source>
        <translation>Werkzeuge</translation>
    </message>
    <message>
        <source>Sliders change the %1 selected photos</source>
        <translation>Regler ändern die %1 ausgewählten Fotos</translation>
    </message>
</context>
<context>
    <name>ShapeContextView</name>
    <message>
        <source>Feather</source>
        <translation>Weiche Kante</translation>
    </message>
    <message>
        <source>Resize Feather</source>
        <translation>Weiche Kante ändern</translation>
    </message>
</context>
<context>
    <name>Sharpening</name>
    <message>
        <source>Sharpening</source>
        <translation>Schärfen</translation>
    </message>
    <message>
        <source>Sharpen</source>
        <translation>Schärfen</translation>
    </message>
    <message>
        <source>Amount</source>
        <translation>Betrag</translation>
    </message>
    <message>
        <source> %</source>
        <translation> %</translation>
    </message>
    <message>
        <source>Finer differences stay as they are</source>
        <translation>Feinere Unterschiede bleiben, wie sie sind</translation>
    </message>
    <message>
        <source>Threshold</source>
        <translation>Schwellenwert</translation>
    </message>
</context>
<context>
    <name>ShortcutSettingsModel</name>
    <message>
        <source>( none )</source>
        <translation>( keines )</translation>
    </message>
    <message>
        <source>Action</source>
        <translation>Aktion</translation>
    </message>
    <message>
        <source>Shortcut</source>
        <translation>Tastenkürzel</translation>
    </message>
    <message>
        <source>Replace existing shortcut?</source>
        <translation>Vorhandenes Tastenkürzel ersetzen?</translation>
    </message>
    <message>
        <source>This shortcut is already assigned to %1</source>
        <translation>Dieses Tastenkürzel ist bereits vergeben an %1</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>Ersetzen</translation>
    </message>
    <message>
        <source>Keyboard Shortcuts</source>
        <translation>Tastenkürzel</translation>
    </message>
    <message>
        <source>The shortcuts could not be saved: %1</source>
        <translation>Die Tastenkürzel konnten nicht gespeichert werden: %1</translation>
    </message>
</context>
<context>
    <name>ShortcutWidget</name>
    <message>
        <source>Keyboard Shortcuts</source>
        <translation>Tastenkürzel</translation>
    </message>
    <message>
        <source>Save...</source>
        <translation>Speichern...</translation>
    </message>
    <message>
        <source>Load...</source>
        <translation>Laden...</translation>
    </message>
    <message>
        <source>Default</source>
        <translation>Standard</translation>
    </message>
    <message>
        <source>Save Shortcuts to File</source>
        <translation>Tastenkürzel in Datei speichern</translation>
    </message>
    <message>
        <source>XML files (*.xml)</source>
        <translation>XML-Dateien (*.xml)</translation>
    </message>
    <message>
        <source>Open Shortcuts file</source>
        <translation>Tastenkürzeldatei öffnen</translation>
    </message>
</context>
<context>
    <name>SlideshowWindow</name>
    <message>
        <source>Glintmark 2 Slideshow Settings</source>
        <translation>Diashow-Einstellungen von Glintmark 2</translation>
    </message>
</context>
<context>
    <name>SoftProofingPreferencesWidget</name>
    <message>
        <source>Soft Proofing Color Profiles</source>
        <translation>Farbprofile für Softproof</translation>
    </message>
    <message>
        <source>Add Profile...</source>
        <translation>Profil hinzufügen...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Aktuelles entfernen</translation>
    </message>
    <message>
        <source>Select a color profile to add to the soft proofing list</source>
        <translation>Farbprofil für die Softproof-Liste auswählen</translation>
    </message>
    <message>
        <source>Color Profiles (*.icc *.icm)</source>
        <translation>Farbprofile (*.icc *.icm)</translation>
    </message>
    <message>
        <source>Not a valid output profile.</source>
        <translation>Kein gültiges Ausgabeprofil.</translation>
    </message>
    <message>
        <source>Soft Proofing</source>
        <translation>Softproof</translation>
    </message>
    <message>
        <source>The list of profiles could not be saved.</source>
        <translation>Die Profilliste konnte nicht gespeichert werden.</translation>
    </message>
</context>
<context>
    <name>SortControls</name>
    <message>
        <source>Select Sorting</source>
        <translation>Sortierung auswählen</translation>
    </message>
    <message>
        <source>Sort Ascending or Descending</source>
        <translation>Auf- oder absteigend sortieren</translation>
    </message>
</context>
<context>
    <name>SortFields</name>
    <message>
        <source>Name</source>
        <translation>Name</translation>
    </message>
    <message>
        <source>Date</source>
        <translation>Datum</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Bewertung</translation>
    </message>
    <message>
        <source>Label</source>
        <translation>Etikett</translation>
    </message>
    <message>
        <source>Flag</source>
        <translation>Markierung</translation>
    </message>
    <message>
        <source>Custom</source>
        <translation>Eigene</translation>
    </message>
    <message>
        <source>Focal Length</source>
        <translation>Brennweite</translation>
    </message>
    <message>
        <source>Shutter Speed</source>
        <translation>Verschlusszeit</translation>
    </message>
    <message>
        <source>F-Number</source>
        <translation>Blendenzahl</translation>
    </message>
    <message>
        <source>ISO</source>
        <translation>ISO</translation>
    </message>
    <message>
        <source>Flash</source>
        <translation>Blitz</translation>
    </message>
    <message>
        <source>Metering Mode</source>
        <translation>Messmethode</translation>
    </message>
    <message>
        <source>White Balance Mode</source>
        <translation>Weißabgleichmodus</translation>
    </message>
</context>
<context>
    <name>StackCommand</name>
    <message>
        <source>Stack versions</source>
        <translation>Versionen stapeln</translation>
    </message>
</context>
<context>
    <name>StepLine</name>
    <message>
        <source> Failed</source>
        <translation> fehlgeschlagen</translation>
    </message>
</context>
<context>
    <name>StraightenTool</name>
    <message>
        <source>Straighten angle %1</source>
        <translation>Begradigen: Winkel %1</translation>
    </message>
</context>
<context>
    <name>SystemInfoDialog</name>
    <message>
        <source>System Info</source>
        <translation>Systeminfo</translation>
    </message>
    <message>
        <source>License</source>
        <translation>Lizenz</translation>
    </message>
    <message>
        <source>Legal Info</source>
        <translation>Rechtliches</translation>
    </message>
</context>
<context>
    <name>ThumbOrderCommand</name>
    <message>
        <source>Thumbnail Order</source>
        <translation>Miniaturenreihenfolge</translation>
    </message>
    <message>
        <source>Unable to drag and drop thumbnails.</source>
        <translation>Die Miniaturen können nicht verschoben werden.</translation>
    </message>
</context>
<context>
    <name>ThumbView</name>
    <message>
        <source>Untag</source>
        <translation>Markierung entfernen</translation>
    </message>
    <message>
        <source>Tag</source>
        <translation>Als gewählt markieren</translation>
    </message>
    <message>
        <source>Reject</source>
        <translation>Als abgelehnt markieren</translation>
    </message>
    <message>
        <source>Selection</source>
        <translation>Auswahl</translation>
    </message>
    <message>
        <source>Select All</source>
        <translation>Alles auswählen</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Schließen</translation>
    </message>
    <message>
        <source>Expand</source>
        <translation>Aufklappen</translation>
    </message>
    <message>
        <source>Edit with Glintmark HDR</source>
        <translation>Mit Glintmark HDR bearbeiten</translation>
    </message>
    <message>
        <source>Settings</source>
        <translation>Einstellungen</translation>
    </message>
    <message>
        <source>Version</source>
        <translation>Version</translation>
    </message>
    <message>
        <source>Stacking</source>
        <translation>Stapel</translation>
    </message>
    <message>
        <source>XMP</source>
        <translation>XMP</translation>
    </message>
    <message>
        <source>Turn off the filter to arrange photos.</source>
        <translation>Schalten Sie den Filter aus, um Fotos anzuordnen.</translation>
    </message>
    <message>
        <source>Choose a single folder to arrange its photos.</source>
        <translation>Wählen Sie einen einzelnen Ordner, um seine Fotos anzuordnen.</translation>
    </message>
    <message>
        <source>Turn off Show Subfolders to arrange photos.</source>
        <translation>Schalten Sie „Unterordner zeigen“ aus, um Fotos anzuordnen.</translation>
    </message>
    <message>
        <source>Show all photos of the folder to arrange them.</source>
        <translation>Zeigen Sie alle Fotos des Ordners, um sie anzuordnen.</translation>
    </message>
</context>
<context>
    <name>ThumbZoomBar</name>
    <message>
        <source>Thumb Zoom Toolbar</source>
        <translation>Werkzeugleiste für Miniaturgröße</translation>
    </message>
    <message>
        <source>Thumbnail Size</source>
        <translation>Miniaturgröße</translation>
    </message>
</context>
<context>
    <name>ToggleStackCommand</name>
    <message>
        <source>Toggle stacks</source>
        <translation>Stapel auf-/zuklappen</translation>
    </message>
</context>
<context>
    <name>ToolControl</name>
    <message>
        <source>Reset %1</source>
        <translation>%1 zurücksetzen</translation>
    </message>
    <message>
        <source>%1: %2</source>
        <translation>%1: %2</translation>
    </message>
</context>
<context>
    <name>TopToolBar</name>
    <message>
        <source>Top Toolbar</source>
        <translation>Obere Werkzeugleiste</translation>
    </message>
</context>
<context>
    <name>UberPopupMenu</name>
    <message>
        <source>Move panel left</source>
        <translation>Bedienfeld nach links</translation>
    </message>
    <message>
        <source>Move panel right</source>
        <translation>Bedienfeld nach rechts</translation>
    </message>
    <message>
        <source>Reset Panels</source>
        <translation>Bedienfelder zurücksetzen</translation>
    </message>
</context>
<context>
    <name>UberWindow</name>
    <message>
        <source>To see photos, choose File &gt; Import Photos from Folder...</source>
        <translation>Um Fotos zu sehen, wählen Sie Datei &gt; Fotos aus Ordner importieren...</translation>
    </message>
    <message>
        <source>No photos match your search.</source>
        <translation>Keine Fotos passen zu Ihrer Suche.</translation>
    </message>
    <message>
        <source>The filter hides all photos here.</source>
        <translation>Der Filter blendet hier alle Fotos aus.</translation>
    </message>
    <message>
        <source>Show them</source>
        <translation>Einblenden</translation>
    </message>
    <message>
        <source>There are no photos directly in this folder.</source>
        <translation>Direkt in diesem Ordner liegen keine Fotos.</translation>
    </message>
    <message>
        <source>Show the photos in its subfolders</source>
        <translation>Die in seinen Unterordnern anzeigen</translation>
    </message>
    <message>
        <source>No catalog is open. Choose File &gt; Open Catalog... or File &gt; New Catalog...</source>
        <translation>Kein Katalog ist geöffnet. Wählen Sie Datei &gt; Katalog öffnen... oder Datei &gt; Neuer Katalog...</translation>
    </message>
    <message>
        <source>Choose one of the folders below it.</source>
        <translation>Wählen Sie einen der Ordner darunter.</translation>
    </message>
    <message>
        <source>Only photos with %1 are shown.</source>
        <translation>Nur Fotos mit %1 werden angezeigt.</translation>
    </message>
    <message>
        <source>Show all</source>
        <translation>Alle anzeigen</translation>
    </message>
</context>
<context>
    <name>UnStackCommand</name>
    <message>
        <source>Unstack versions</source>
        <translation>Versionsstapel auflösen</translation>
    </message>
</context>
<context>
    <name>UserFile</name>
    <message>
        <source>Changes Not Saved</source>
        <translation>Änderungen nicht gespeichert</translation>
    </message>
    <message>
        <source>&quot;%1&quot; can&apos;t be written: %2</source>
        <translation>„%1“ kann nicht geschrieben werden: %2</translation>
    </message>
    <message>
        <source>it is another kind of file</source>
        <translation>es ist eine andere Art von Datei</translation>
    </message>
    <message>
        <source>line %1: %2</source>
        <translation>Zeile %1: %2</translation>
    </message>
    <message>
        <source>Unreadable File</source>
        <translation>Unlesbare Datei</translation>
    </message>
    <message>
        <source>&quot;%1&quot; can&apos;t be read (%2).</source>
        <translation>„%1“ kann nicht gelesen werden (%2).</translation>
    </message>
    <message>
        <source>Glintmark creates a new one and keeps the old one as &quot;%1&quot;.</source>
        <translation>Glintmark beginnt eine neue und behält die alte als „%1“.</translation>
    </message>
</context>
<context>
    <name>UserPrompt</name>
    <message>
        <source>Yes</source>
        <translation>Ja</translation>
    </message>
    <message>
        <source>No</source>
        <translation>Nein</translation>
    </message>
    <message>
        <source>Try Again</source>
        <translation>Wiederholen</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Abbrechen</translation>
    </message>
</context>
<context>
    <name>ViewCommands</name>
    <message>
        <source>Magnifier</source>
        <translation>Lupe</translation>
    </message>
</context>
<context>
    <name>Vignette</name>
    <message>
        <source>Vignette</source>
        <translation>Vignette</translation>
    </message>
    <message>
        <source>Darker or lighter corners</source>
        <translation>Dunklere oder hellere Ecken</translation>
    </message>
    <message>
        <source>Amount</source>
        <translation>Betrag</translation>
    </message>
    <message>
        <source>Radius</source>
        <translation>Radius</translation>
    </message>
    <message>
        <source>Correct Vignette</source>
        <translation>Vignettierung korrigieren</translation>
    </message>
</context>
<context>
    <name>WaitForShutDownDialog</name>
    <message>
        <source>Glintmark</source>
        <translation>Glintmark</translation>
    </message>
    <message>
        <source>Glintmark 2 is busy shutting down properly. Please wait until the shutdown is complete.</source>
        <translation>Glintmark 2 wird gerade ordnungsgemäß beendet. Bitte warten Sie, bis dies abgeschlossen ist.</translation>
    </message>
</context>
<context>
    <name>WarningWidget</name>
    <message>
        <source>Heading</source>
        <translation>Überschrift</translation>
    </message>
    <message>
        <source>Message</source>
        <translation>Meldung</translation>
    </message>
    <message>
        <source>Do not show me this message again.</source>
        <translation>Diese Meldung nicht mehr zeigen.</translation>
    </message>
    <message>
        <source>Yes</source>
        <translation>Ja</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Abbrechen</translation>
    </message>
</context>
<context>
    <name>WhiteBalance</name>
    <message>
        <source>White Balance</source>
        <translation>Weißabgleich</translation>
    </message>
    <message>
        <source>Light</source>
        <translation>Licht</translation>
    </message>
    <message>
        <source>As Shot</source>
        <translation>Wie Aufnahme</translation>
    </message>
    <message>
        <source>Sunny</source>
        <translation>Sonnig</translation>
    </message>
    <message>
        <source>Cloudy</source>
        <translation>Bewölkt</translation>
    </message>
    <message>
        <source>Shady</source>
        <translation>Schatten</translation>
    </message>
    <message>
        <source>Incandescent</source>
        <translation>Glühlampe</translation>
    </message>
    <message>
        <source>Fluorescent</source>
        <translation>Leuchtstoff</translation>
    </message>
    <message>
        <source>Flash</source>
        <translation>Blitz</translation>
    </message>
    <message>
        <source>Click White</source>
        <translation>Weißpipette</translation>
    </message>
    <message>
        <source>Custom Kelvin</source>
        <translation>Eigene Kelvin</translation>
    </message>
    <message>
        <source>Click the photo where it should be neutral grey</source>
        <translation>Klicken Sie im Foto auf eine Stelle, die neutral grau sein soll</translation>
    </message>
    <message>
        <source>Temperature</source>
        <translation>Temperatur</translation>
    </message>
    <message>
        <source> K</source>
        <translation> K</translation>
    </message>
    <message>
        <source>From green to magenta</source>
        <translation>Von Grün bis Magenta</translation>
    </message>
    <message>
        <source>Tint</source>
        <translation>Tönung</translation>
    </message>
</context>
<context>
    <name>WorkLineItemWidget</name>
    <message>
        <source>Pause after current items are finished</source>
        <translation>Nach den laufenden Elementen anhalten</translation>
    </message>
    <message>
        <source>Cancel after current items are finished</source>
        <translation>Nach den laufenden Elementen abbrechen</translation>
    </message>
</context>
<context>
    <name>XmpManager</name>
    <message>
        <source>Save Settings</source>
        <translation>Speichern</translation>
    </message>
    <message>
        <source>Export XMP</source>
        <translation>XMP exportieren</translation>
    </message>
    <message>
        <source>The disk with %1 is full. The settings of photos there can&apos;t be saved next to them.</source>
        <translation>Der Datenträger mit %1 ist voll. Die Einstellungen der Fotos dort können nicht neben ihnen gespeichert werden.</translation>
    </message>
    <message>
        <source>The settings of these files could not be saved next to them:
%1</source>
        <translation>Die Einstellungen dieser Dateien konnten nicht neben ihnen gespeichert werden:
%1</translation>
    </message>
    <message>
        <source>They are kept in the catalog.</source>
        <translation>Sie bleiben im Katalog erhalten.</translation>
    </message>
</context>
<context>
    <name>ZoltriMainWindow</name>
    <message>
        <source>Confirm Quit</source>
        <translation>Beenden bestätigen</translation>
    </message>
    <message>
        <source>Glintmark 2 is still processing your images.  Quitting Glintmark will end all processing. Are you sure you want to quit?</source>
        <translation>Glintmark 2 verarbeitet noch Ihre Bilder.  Beim Beenden wird die Verarbeitung abgebrochen. Möchten Sie Glintmark wirklich beenden?</translation>
    </message>
    <message>
        <source>Selection</source>
        <translation>Auswahl</translation>
    </message>
    <message>
        <source>Open File</source>
        <translation>Datei öffnen</translation>
    </message>
    <message>
        <source>These files can&apos;t be opened:</source>
        <translation>Diese Dateien können nicht geöffnet werden:</translation>
    </message>
    <message>
        <source>Glintmark is still processing your images. Unfinished work continues the next time Glintmark starts. Don&apos;t erase any memory card before all is complete. Are you sure you want to quit?</source>
        <translation>Glintmark verarbeitet noch Ihre Bilder. Was nicht fertig ist, geht beim nächsten Start von Glintmark weiter. Löschen Sie keine Speicherkarte, bevor alles fertig ist. Möchten Sie Glintmark wirklich beenden?</translation>
    </message>
</context>
<context>
    <name>ZoltriMenuBar</name>
    <message>
        <source>Export</source>
        <translation>Export</translation>
    </message>
    <message>
        <source>Export with Batch Preset</source>
        <translation>Mit Batch-Vorgabe exportieren</translation>
    </message>
    <message>
        <source>Cursor Mode</source>
        <translation>Zeigermodus</translation>
    </message>
    <message>
        <source>Rotation</source>
        <translation>Drehung</translation>
    </message>
    <message>
        <source>Exposure</source>
        <translation>Belichtung</translation>
    </message>
    <message>
        <source>White Balance</source>
        <translation>Weißabgleich</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Bewertung</translation>
    </message>
    <message>
        <source>Labels</source>
        <translation>Etiketten</translation>
    </message>
    <message>
        <source>Flags</source>
        <translation>Markierungen</translation>
    </message>
    <message>
        <source>Settings</source>
        <translation>Einstellungen</translation>
    </message>
    <message>
        <source>Version</source>
        <translation>Version</translation>
    </message>
    <message>
        <source>Stacking</source>
        <translation>Stapel</translation>
    </message>
    <message>
        <source>XMP</source>
        <translation>XMP</translation>
    </message>
    <message>
        <source>Magnifier Sizing</source>
        <translation>Lupengröße</translation>
    </message>
    <message>
        <source>Zoom</source>
        <translation>Zoom</translation>
    </message>
    <message>
        <source>&amp;Toolbars</source>
        <translation>&amp;Werkzeugleisten</translation>
    </message>
    <message>
        <source>&amp;File</source>
        <translation>Da&amp;tei</translation>
    </message>
    <message>
        <source>&amp;Edit</source>
        <translation>&amp;Bearbeiten</translation>
    </message>
    <message>
        <source>&amp;View</source>
        <translation>&amp;Ansicht</translation>
    </message>
    <message>
        <source>&amp;Help</source>
        <translation>&amp;Hilfe</translation>
    </message>
    <message>
        <source>Soft Proofing Profile</source>
        <translation>Softproof-Profil</translation>
    </message>
</context>
<context>
    <name>ZoltriToolBar</name>
    <message>
        <source>Glintmark 2 Toolbar</source>
        <translation>Werkzeugleiste von Glintmark 2</translation>
    </message>
    <message>
        <source>Image Zoom</source>
        <translation>Bildzoom</translation>
    </message>
    <message>
        <source>
You must create a Layer in order to add regions.</source>
        <translation>
Um Bereiche hinzuzufügen, müssen Sie eine Ebene erstellen.</translation>
    </message>
    <message>
        <source>Region Cursors</source>
        <translation>Bereichszeiger</translation>
    </message>
    <message>
        <source>Circle</source>
        <translation>Kreis</translation>
    </message>
    <message>
        <source>Polygon</source>
        <translation>Polygon</translation>
    </message>
    <message>
        <source>Curve</source>
        <translation>Kurve</translation>
    </message>
    <message>
        <source>Brush</source>
        <translation>Pinsel</translation>
    </message>
</context>
</TS>

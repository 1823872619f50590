<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="nl" sourcelanguage="en">
<context>
    <name>AdjustmentsControlPanel</name>
    <message>
        <source>Preview results</source>
        <translation>Voorbeeld van resultaat</translation>
    </message>
    <message>
        <source>White Balance</source>
        <translation>Witbalans</translation>
    </message>
    <message>
        <source>Dropper tool</source>
        <translation>Pipet</translation>
    </message>
    <message>
        <source>Auto</source>
        <translation>Auto</translation>
    </message>
    <message>
        <source>Natural detail</source>
        <translation>Natuurlijk detail</translation>
    </message>
    <message>
        <source>Creative detail</source>
        <translation>Creatief detail</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Herstellen</translation>
    </message>
    <message>
        <source>B&amp;&amp;W</source>
        <translation>Z&amp;&amp;W</translation>
    </message>
    <message>
        <source>Color</source>
        <translation>Kleur</translation>
    </message>
    <message>
        <source>Temperature:</source>
        <translation>Temperatuur:</translation>
    </message>
    <message>
        <source>Tint:</source>
        <translation>Tint:</translation>
    </message>
    <message>
        <source>Vibrancy:</source>
        <translation>Levendigheid:</translation>
    </message>
    <message>
        <source>Contrast:</source>
        <translation>Contrast:</translation>
    </message>
    <message>
        <source>Highlights:</source>
        <translation>Hooglichten:</translation>
    </message>
    <message>
        <source>Midtones:</source>
        <translation>Middentonen:</translation>
    </message>
    <message>
        <source>Shadows:</source>
        <translation>Schaduwen:</translation>
    </message>
    <message>
        <source>Local highlights:</source>
        <translation>Lokale hooglichten:</translation>
    </message>
    <message>
        <source>Local midtones:</source>
        <translation>Lokale middentonen:</translation>
    </message>
    <message>
        <source>Local shadows:</source>
        <translation>Lokale schaduwen:</translation>
    </message>
    <message>
        <source>Strength:</source>
        <translation>Sterkte:</translation>
    </message>
    <message>
        <source>Blocks (x by x):</source>
        <translation>Blokken (x bij x):</translation>
    </message>
    <message>
        <source>Step 2: HDR Adjustments</source>
        <translation>Stap 2: HDR aanpassen</translation>
    </message>
    <message>
        <source>Use the tools below to adjust the color and tone of your HDR image.</source>
        <translation>Pas met het gereedschap hieronder de kleur en tonen van uw HDR-afbeelding aan.</translation>
    </message>
</context>
<context>
    <name>AdjustmentsNavigateItem</name>
    <message>
        <source>Create HDR file</source>
        <translation>HDR-bestand maken</translation>
    </message>
    <message>
        <source>Back</source>
        <translation>Terug</translation>
    </message>
    <message>
        <source>Glintmark HDR</source>
        <translation>Glintmark HDR</translation>
    </message>
    <message>
        <source>%1 already exists. It will be replaced.</source>
        <translation>%1 bestaat al. Het bestand wordt vervangen.</translation>
    </message>
    <message>
        <source>save HDR file</source>
        <translation>HDR-bestand opslaan</translation>
    </message>
</context>
<context>
    <name>BatchProcessControlPanel</name>
    <message>
        <source>Batch Process</source>
        <translation>Batchverwerking</translation>
    </message>
    <message>
        <source>You can group photos by number or by shooting time and batch process the groups with the selected HDR preset.</source>
        <translation>U kunt foto’s op aantal of opnametijd groeperen en de groepen in een batch verwerken met de geselecteerde HDR-voorinstelling.</translation>
    </message>
    <message>
        <source>Browse for Folder</source>
        <translation>Map zoeken</translation>
    </message>
    <message>
        <source>JPEG</source>
        <translation>JPEG</translation>
    </message>
    <message>
        <source>8 bit TIFF</source>
        <translation>8-bits TIFF</translation>
    </message>
    <message>
        <source>16 bit TIFF</source>
        <translation>16-bits TIFF</translation>
    </message>
    <message>
        <source>JPEG quality:</source>
        <translation>JPEG-kwaliteit:</translation>
    </message>
    <message>
        <source>Save .hdr file</source>
        <translation>.hdr-bestand opslaan</translation>
    </message>
    <message>
        <source>Save processed files in:</source>
        <translation>Verwerkte bestanden opslaan in:</translation>
    </message>
    <message>
        <source>Save as:</source>
        <translation>Opslaan als:</translation>
    </message>
    <message>
        <source>Sets</source>
        <translation>Sets</translation>
    </message>
    <message>
        <source>Time</source>
        <translation>Tijd</translation>
    </message>
    <message>
        <source>Photos per set</source>
        <translation>Foto’s per set</translation>
    </message>
    <message>
        <source>Seconds per group</source>
        <translation>Seconden per groep</translation>
    </message>
    <message>
        <source>Group photos by:</source>
        <translation>Groeperen op:</translation>
    </message>
    <message>
        <source>Auto-align</source>
        <translation>Auto-uitlijnen</translation>
    </message>
    <message>
        <source>Edge-based</source>
        <translation>Op randen</translation>
    </message>
    <message>
        <source>Feature-based</source>
        <translation>Op kenmerken</translation>
    </message>
    <message>
        <source>Auto crop</source>
        <translation>Auto-bijsnijden</translation>
    </message>
    <message>
        <source>Method:</source>
        <translation>Methode:</translation>
    </message>
</context>
<context>
    <name>BatchProcessResultDialog</name>
    <message>
        <source>Batch Merge</source>
        <translation>Batch samenvoegen</translation>
    </message>
    <message>
        <source>Go to files</source>
        <translation>Naar bestanden</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Sluiten</translation>
    </message>
</context>
<context>
    <name>BatchProcessWindow</name>
    <message>
        <source>Cancel</source>
        <translation>Annuleren</translation>
    </message>
    <message>
        <source>Process</source>
        <translation>Verwerken</translation>
    </message>
    <message>
        <source>Stop</source>
        <translation>Stoppen</translation>
    </message>
    <message>
        <source>These photos can&apos;t be read:</source>
        <translation>Deze foto’s kunnen niet worden gelezen:</translation>
    </message>
    <message>
        <source>Some photos do not have time information. Please choose another grouping option</source>
        <translation>Sommige foto’s hebben geen tijdgegevens. Kies een andere groepering</translation>
    </message>
    <message>
        <source>The folder &quot;%1&quot; can&apos;t be created.</source>
        <translation>De map “%1” kan niet worden gemaakt.</translation>
    </message>
</context>
<context>
    <name>BrushToolWidget</name>
    <message>
        <source>Text</source>
        <translation>Tekst</translation>
    </message>
    <message>
        <source>Large Thumbnails</source>
        <translation>Grote miniaturen</translation>
    </message>
    <message>
        <source>Small Thumbnails</source>
        <translation>Kleine miniaturen</translation>
    </message>
    <message>
        <source>View Types</source>
        <translation>Weergavetypen</translation>
    </message>
    <message>
        <source>%1
Size:%2,Hardness:%3,Step:%4
Density:%5,Thickness:%6,Rotation:%7
Shape:%8</source>
        <translation>%1
Grootte: %2, Hardheid: %3, Stap: %4
Dichtheid: %5, Dikte: %6, Rotatie: %7
Vorm: %8</translation>
    </message>
    <message>
        <source>Round</source>
        <translation>Rond</translation>
    </message>
    <message>
        <source>Rectangle</source>
        <translation>Rechthoek</translation>
    </message>
</context>
<context>
    <name>CloneBrushToolPanel</name>
    <message>
        <source>Clone Brush: Right-click on any image to select source, then click and drag to clone.</source>
        <translation>Kloonpenseel: klik met de rechtermuisknop op een afbeelding om de bron te selecteren, en klik en sleep om te klonen.</translation>
    </message>
    <message>
        <source>Round</source>
        <translation>Rond</translation>
    </message>
    <message>
        <source>Square</source>
        <translation>Vierkant</translation>
    </message>
    <message>
        <source>Shape:</source>
        <translation>Vorm:</translation>
    </message>
    <message>
        <source>Size:</source>
        <translation>Grootte:</translation>
    </message>
    <message>
        <source>Hardness:</source>
        <translation>Hardheid:</translation>
    </message>
    <message>
        <source>Opacity:</source>
        <translation>Dekking:</translation>
    </message>
    <message>
        <source>Step:</source>
        <translation>Stap:</translation>
    </message>
    <message>
        <source>Density:</source>
        <translation>Dichtheid:</translation>
    </message>
    <message>
        <source>Thickness:</source>
        <translation>Dikte:</translation>
    </message>
    <message>
        <source>Rotation:</source>
        <translation>Rotatie:</translation>
    </message>
    <message>
        <source>Blend mode:</source>
        <translation>Mengmodus:</translation>
    </message>
    <message>
        <source>
Right-click to select source.
</source>
        <translation>
Klik met de rechtermuisknop om de bron te selecteren.
</translation>
    </message>
    <message>
        <source>Normal</source>
        <translation>Normaal</translation>
    </message>
    <message>
        <source>Darken</source>
        <translation>Donkerder</translation>
    </message>
    <message>
        <source>Lighten</source>
        <translation>Lichter</translation>
    </message>
    <message>
        <source>Hue</source>
        <translation>Kleurtoon</translation>
    </message>
    <message>
        <source>Hue (Legacy)</source>
        <translation>Kleurtoon (oud)</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>Verzadiging</translation>
    </message>
    <message>
        <source>Saturation (Legacy)</source>
        <translation>Verzadiging (oud)</translation>
    </message>
    <message>
        <source>Color</source>
        <translation>Kleur</translation>
    </message>
    <message>
        <source>Color (Legacy)</source>
        <translation>Kleur (oud)</translation>
    </message>
    <message>
        <source>Luminance</source>
        <translation>Luminantie</translation>
    </message>
    <message>
        <source>Luminance (Legacy)</source>
        <translation>Luminantie (oud)</translation>
    </message>
    <message>
        <source>Multiply</source>
        <translation>Vermenigvuldigen</translation>
    </message>
    <message>
        <source>Screen</source>
        <translation>Bleken</translation>
    </message>
    <message>
        <source>Dissolve</source>
        <translation>Verspreiden</translation>
    </message>
    <message>
        <source>Overlay</source>
        <translation>Bedekken</translation>
    </message>
    <message>
        <source>HardLight</source>
        <translation>Fel licht</translation>
    </message>
    <message>
        <source>SoftLight</source>
        <translation>Zwak licht</translation>
    </message>
    <message>
        <source>Difference</source>
        <translation>Verschil</translation>
    </message>
    <message>
        <source>Dodge</source>
        <translation>Tegenhouden</translation>
    </message>
    <message>
        <source>Burn</source>
        <translation>Doordrukken</translation>
    </message>
    <message>
        <source>Exclusion</source>
        <translation>Uitsluiting</translation>
    </message>
    <message>
        <source>Paint Behind</source>
        <translation>Erachter schilderen</translation>
    </message>
    <message>
        <source>Continuous</source>
        <translation>Doorlopend</translation>
    </message>
    <message>
        <source>Aligned mode</source>
        <translation>Uitgelijnd</translation>
    </message>
    <message>
        <source>A stroke covers evenly, even where it crosses itself</source>
        <translation>Een streek dekt gelijkmatig, ook waar hij zichzelf kruist</translation>
    </message>
    <message>
        <source>The source keeps moving with the brush from stroke to stroke</source>
        <translation>De bron gaat van streek tot streek met het penseel mee</translation>
    </message>
</context>
<context>
    <name>CloseDialog</name>
    <message>
        <source>Close All Files</source>
        <translation>Alle bestanden sluiten</translation>
    </message>
    <message>
        <source>Save Selected</source>
        <translation>Selectie opslaan</translation>
    </message>
    <message>
        <source>Close All</source>
        <translation>Alles sluiten</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuleren</translation>
    </message>
    <message>
        <source>Help</source>
        <translation>Help</translation>
    </message>
    <message>
        <source>Modified open documents to be saved:</source>
        <translation>Gewijzigde open documenten die worden opgeslagen:</translation>
    </message>
    <message>
        <source>Changes to unchecked documents will be lost.</source>
        <translation>Wijzigingen in niet-aangevinkte documenten gaan verloren.</translation>
    </message>
</context>
<context>
    <name>ColorWell</name>
    <message>
        <source>Hex={%0,%1,%2}</source>
        <translation>Hex={%0,%1,%2}</translation>
    </message>
</context>
<context>
    <name>ColoredImageManipulateToolBar</name>
    <message>
        <source>Rotate Left</source>
        <translation>Linksom draaien</translation>
    </message>
    <message>
        <source>Rotate all layers 90 degrees counterclockwise</source>
        <translation>Alle lagen 90 graden linksom draaien</translation>
    </message>
    <message>
        <source>Rotate Right</source>
        <translation>Rechtsom draaien</translation>
    </message>
    <message>
        <source>Rotate all layers 90 degrees clockwise</source>
        <translation>Alle lagen 90 graden rechtsom draaien</translation>
    </message>
    <message>
        <source>Undo (Alt+Backspace; Ctrl+Z)</source>
        <translation>Ongedaan maken (Alt+Backspace; Ctrl+Z)</translation>
    </message>
    <message>
        <source>Undo the last command</source>
        <translation>De laatste opdracht ongedaan maken</translation>
    </message>
    <message>
        <source>Redo (Shift+Alt+Backspace; Ctrl+Alt+Z)</source>
        <translation>Opnieuw (Shift+Alt+Backspace; Ctrl+Alt+Z)</translation>
    </message>
    <message>
        <source>Redo the last command</source>
        <translation>De laatste opdracht opnieuw uitvoeren</translation>
    </message>
</context>
<context>
    <name>Colorpicker</name>
    <message>
        <source>Other</source>
        <translation>Overige</translation>
    </message>
</context>
<context>
    <name>CropBottomToolBar</name>
    <message>
        <source>Apply</source>
        <translation>Toepassen</translation>
    </message>
    <message>
        <source>Apply the crop</source>
        <translation>De uitsnede toepassen</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Wissen</translation>
    </message>
    <message>
        <source>Clear the crop rectangle</source>
        <translation>Het uitsnedekader wissen</translation>
    </message>
    <message>
        <source>Rule of Thirds</source>
        <translation>Regel van derden</translation>
    </message>
    <message>
        <source>Show Rule of Thirds</source>
        <translation>Regel van derden tonen</translation>
    </message>
    <message>
        <source>Rotate Crop Rectangle</source>
        <translation>Uitsnedekader draaien</translation>
    </message>
    <message>
        <source>Rotate the crop rectangle</source>
        <translation>Het uitsnedekader draaien</translation>
    </message>
</context>
<context>
    <name>CropTool</name>
    <message>
        <source>Apply</source>
        <translation>Toepassen</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Wissen</translation>
    </message>
    <message>
        <source>Rotate Crop Rectangle</source>
        <translation>Uitsnedekader draaien</translation>
    </message>
    <message>
        <source>Rule of Thirds</source>
        <translation>Regel van derden</translation>
    </message>
</context>
<context>
    <name>CropToolWidget</name>
    <message>
        <source>Maintain aspect ratio</source>
        <translation>Vaste verhouding</translation>
    </message>
    <message>
        <source>Crop Tool: Click and drag to draw crop rectangle. Right-click to clear.</source>
        <translation>Bijsnijden: klik en sleep om het uitsnedekader te tekenen. Klik met de rechtermuisknop om het te wissen.</translation>
    </message>
    <message>
        <source>Presets:</source>
        <translation>Voorinstellingen:</translation>
    </message>
    <message>
        <source>Width:</source>
        <translation>Breedte:</translation>
    </message>
    <message>
        <source>Height:</source>
        <translation>Hoogte:</translation>
    </message>
    <message>
        <source>Angle:</source>
        <translation>Hoek:</translation>
    </message>
</context>
<context>
    <name>CurveProfileBox</name>
    <message>
        <source>Auto Select</source>
        <translation>Automatisch kiezen</translation>
    </message>
</context>
<context>
    <name>FineTuneControlPanel</name>
    <message>
        <source>Step 3: Fine-Tune</source>
        <translation>Stap 3: verfijnen</translation>
    </message>
    <message>
        <source>Crop Tool (R)</source>
        <translation>Bijsnijden (R)</translation>
    </message>
    <message>
        <source>Crop Tool: Use to eliminate or crop areas of an image</source>
        <translation>Bijsnijden: delen van een afbeelding wegsnijden</translation>
    </message>
    <message>
        <source>Straighten Tool</source>
        <translation>Rechtzetten</translation>
    </message>
    <message>
        <source>Straighten Tool: Use to rotate or straighten images</source>
        <translation>Rechtzetten: afbeeldingen draaien of rechtzetten</translation>
    </message>
    <message>
        <source>Red Eye Tool</source>
        <translation>Rode ogen</translation>
    </message>
    <message>
        <source>Red Eye Tool: Use to remove red eye</source>
        <translation>Rode ogen: rode ogen verwijderen</translation>
    </message>
    <message>
        <source>Makeover Tool</source>
        <translation>Make-over</translation>
    </message>
    <message>
        <source>Makeover Tool: Use to improve facial characteristics</source>
        <translation>Make-over: gezichten mooier maken</translation>
    </message>
    <message>
        <source>Clone Brush (C)</source>
        <translation>Kloonpenseel (C)</translation>
    </message>
    <message>
        <source>Clone Brush: Use to create brush strokes that duplicate part of an image</source>
        <translation>Kloonpenseel: penseelstreken maken die een deel van een afbeelding dupliceren</translation>
    </message>
    <message>
        <source>Suggest Settings</source>
        <translation>Instellingen voorstellen</translation>
    </message>
    <message>
        <source>Brightness:</source>
        <translation>Helderheid:</translation>
    </message>
    <message>
        <source>Shadows:</source>
        <translation>Schaduwen:</translation>
    </message>
    <message>
        <source>Highlights:</source>
        <translation>Hooglichten:</translation>
    </message>
    <message>
        <source>Saturation:</source>
        <translation>Verzadiging:</translation>
    </message>
    <message>
        <source>Temperature:</source>
        <translation>Temperatuur:</translation>
    </message>
    <message>
        <source>Cooler</source>
        <translation>Koeler</translation>
    </message>
    <message>
        <source>Warmer</source>
        <translation>Warmer</translation>
    </message>
    <message>
        <source>Tint:</source>
        <translation>Tint:</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Groen</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Paars</translation>
    </message>
    <message>
        <source>Radius:</source>
        <translation>Straal:</translation>
    </message>
    <message>
        <source>Strength:</source>
        <translation>Sterkte:</translation>
    </message>
    <message>
        <source>Overlay</source>
        <translation>Bedekken</translation>
    </message>
    <message>
        <source>Hard Light</source>
        <translation>Fel licht</translation>
    </message>
    <message>
        <source>Soft Light</source>
        <translation>Zwak licht</translation>
    </message>
    <message>
        <source>Blend Mode:</source>
        <translation>Mengmodus:</translation>
    </message>
    <message>
        <source>White Balance</source>
        <translation>Witbalans</translation>
    </message>
    <message>
        <source>Brightness/Contrast</source>
        <translation>Helderheid/contrast</translation>
    </message>
    <message>
        <source>Contrast:</source>
        <translation>Contrast:</translation>
    </message>
    <message>
        <source>Fill Light/Clarity</source>
        <translation>Invullicht/definitie</translation>
    </message>
    <message>
        <source>Fill Light:</source>
        <translation>Invullicht:</translation>
    </message>
    <message>
        <source>Clarity:</source>
        <translation>Definitie:</translation>
    </message>
    <message>
        <source>Local Tone Mapping</source>
        <translation>Lokale tone mapping</translation>
    </message>
    <message>
        <source>Block Size:</source>
        <translation>Blokgrootte:</translation>
    </message>
    <message>
        <source>High Pass Sharpen</source>
        <translation>Hoogdoorlaatverscherping</translation>
    </message>
    <message>
        <source>Digital Noise Removal</source>
        <translation>Digitale ruisverwijdering</translation>
    </message>
    <message>
        <source>Detail:</source>
        <translation>Detail:</translation>
    </message>
    <message>
        <source>Correction blend:</source>
        <translation>Correctiemenging:</translation>
    </message>
    <message>
        <source>Sharpening:</source>
        <translation>Verscherping:</translation>
    </message>
    <message>
        <source>%1: For Help, press F1</source>
        <translation>%1: druk op F1 voor help</translation>
    </message>
    <message>
        <source>Adjust %1</source>
        <translation>%1 aanpassen</translation>
    </message>
    <message>
        <source>Quick Fix</source>
        <translation>Snelle correctie</translation>
    </message>
</context>
<context>
    <name>FineTuneWindow</name>
    <message>
        <source>Back</source>
        <translation>Terug</translation>
    </message>
    <message>
        <source>Save and close</source>
        <translation>Opslaan en sluiten</translation>
    </message>
    <message>
        <source>Image: %1 x %2 x %3 - %4 bits/channel</source>
        <translation>Afbeelding: %1 x %2 x %3 - %4 bits/kanaal</translation>
    </message>
    <message>
        <source>Grey</source>
        <translation>Grijs</translation>
    </message>
    <message>
        <source>RGB</source>
        <translation>RGB</translation>
    </message>
    <message>
        <source>Save as</source>
        <translation>Opslaan als</translation>
    </message>
    <message>
        <source>Glintmark HDR</source>
        <translation>Glintmark HDR</translation>
    </message>
    <message>
        <source>Because of the requirements of the specified file format, the saved file 
will have a bit depth of 24 (16.7 million colors). Would you like to continue?</source>
        <translation>Door de eisen van de opgegeven bestandsindeling krijgt het opgeslagen bestand 
een bitdiepte van 24 (16,7 miljoen kleuren). Wilt u doorgaan?</translation>
    </message>
    <message>
        <source>%1 already exists. It will be replaced.</source>
        <translation>%1 bestaat al. Het bestand wordt vervangen.</translation>
    </message>
    <message>
        <source>Image1</source>
        <translation>Afbeelding1</translation>
    </message>
    <message>
        <source>Save changes to %1?</source>
        <translation>Wijzigingen in %1 opslaan?</translation>
    </message>
</context>
<context>
    <name>FolderImportAsset</name>
    <message>
        <source>and %1 more</source>
        <translation>en nog %1</translation>
    </message>
</context>
<context>
    <name>HDRFrame</name>
    <message>
        <source>Glintmark HDR</source>
        <translation>Glintmark HDR</translation>
    </message>
</context>
<context>
    <name>ImageViewingToolBar</name>
    <message>
        <source>Zoom to 100%</source>
        <translation>Zoomen naar 100%</translation>
    </message>
    <message>
        <source>View the image normally, with no zoom factor</source>
        <translation>De afbeelding normaal bekijken, zonder zoomfactor</translation>
    </message>
    <message>
        <source>Fit to Window</source>
        <translation>Passend in venster</translation>
    </message>
    <message>
        <source>Zoom the current image to fit the window size</source>
        <translation>De huidige afbeelding passend in het venster zoomen</translation>
    </message>
    <message>
        <source>Zoom out</source>
        <translation>Uitzoomen</translation>
    </message>
    <message>
        <source>Zoom out (decreases apparent size)</source>
        <translation>Uitzoomen (verkleint de weergave)</translation>
    </message>
    <message>
        <source>Zoom in</source>
        <translation>Inzoomen</translation>
    </message>
    <message>
        <source>Zoom in (increases apparent size)</source>
        <translation>Inzoomen (vergroot de weergave)</translation>
    </message>
    <message>
        <source>Pan</source>
        <translation>Verschuiven</translation>
    </message>
    <message>
        <source>Pan Tool: Use to pan large images</source>
        <translation>Verschuiven: grote afbeeldingen verschuiven</translation>
    </message>
</context>
<context>
    <name>MakeOverToolWidget</name>
    <message>
        <source>Strength:</source>
        <translation>Sterkte:</translation>
    </message>
    <message>
        <source>Brush Size:</source>
        <translation>Penseelgrootte:</translation>
    </message>
    <message>
        <source>Blemish Fixer</source>
        <translation>Vlekjes verwijderen</translation>
    </message>
    <message>
        <source>Makeover - Blemish Fixer Tool: Click to remove blemishes.</source>
        <translation>Make-over - Vlekjes verwijderen: klik om oneffenheden te verwijderen.</translation>
    </message>
    <message>
        <source>Toothbrush</source>
        <translation>Tandenborstel</translation>
    </message>
    <message>
        <source>Makeover - Toothbrush Tool: Click to whiten teeth.</source>
        <translation>Make-over - Tandenborstel: klik om tanden witter te maken.</translation>
    </message>
    <message>
        <source>Eye Drop</source>
        <translation>Oogdruppels</translation>
    </message>
    <message>
        <source>Makeover - Eye Drop Tool: Click to whiten eyes.</source>
        <translation>Make-over - Oogdruppels: klik om ogen witter te maken.</translation>
    </message>
    <message>
        <source>Suntan</source>
        <translation>Zonnebruin</translation>
    </message>
    <message>
        <source>Makeover - Suntan Brush: Click and drag to apply suntan.</source>
        <translation>Make-over - Zonnebruin: klik en sleep om een bruine tint aan te brengen.</translation>
    </message>
    <message>
        <source>Thinify</source>
        <translation>Afslanken</translation>
    </message>
    <message>
        <source>Makeover - Thinify Tool: Click to make thinner.</source>
        <translation>Make-over - Afslanken: klik om slanker te maken.</translation>
    </message>
</context>
<context>
    <name>MergeControlPanel</name>
    <message>
        <source>Auto crop</source>
        <translation>Auto-bijsnijden</translation>
    </message>
    <message>
        <source>Align</source>
        <translation>Uitlijnen</translation>
    </message>
    <message>
        <source>Show brushstrokes</source>
        <translation>Penseelstreken tonen</translation>
    </message>
    <message>
        <source>Preview Alignment</source>
        <translation>Voorbeeld van uitlijning</translation>
    </message>
    <message>
        <source>EV interval:</source>
        <translation>EV-interval:</translation>
    </message>
    <message>
        <source>Edge-based</source>
        <translation>Op randen</translation>
    </message>
    <message>
        <source>Feature-based</source>
        <translation>Op kenmerken</translation>
    </message>
    <message>
        <source>Auto brush</source>
        <translation>Auto-penseel</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Wissen</translation>
    </message>
    <message>
        <source>Brush in</source>
        <translation>Inschilderen</translation>
    </message>
    <message>
        <source>Brush out</source>
        <translation>Wegschilderen</translation>
    </message>
    <message>
        <source>Eraser</source>
        <translation>Gum</translation>
    </message>
    <message>
        <source>Alignment:</source>
        <translation>Uitlijning:</translation>
    </message>
    <message>
        <source>Method:</source>
        <translation>Methode:</translation>
    </message>
    <message>
        <source>Custom editing:</source>
        <translation>Zelf bewerken:</translation>
    </message>
    <message>
        <source>Click a thumbnail in the tray and brush in or brush out areas in the preview window. Use the Eraser to refine or remove a brushstroke.</source>
        <translation>Klik op een miniatuur in de lade en schilder delen in het voorbeeldvenster in of weg. Met de gum verfijnt of verwijdert u een penseelstreek.</translation>
    </message>
    <message>
        <source>Brush size:</source>
        <translation>Penseelgrootte:</translation>
    </message>
    <message>
        <source>Camera response curve profile:</source>
        <translation>Profiel van cameraresponscurve:</translation>
    </message>
    <message>
        <source>Step 1: Merge</source>
        <translation>Stap 1: samenvoegen</translation>
    </message>
    <message>
        <source>Combine two or more photos of the same scene to create a beautifully exposed high dynamic range (HDR) image.

For best results, vary only the shutter speed and keep the camera steady between shots.</source>
        <translation>Combineer twee of meer foto’s van dezelfde scène tot een prachtig belichte afbeelding met hoog dynamisch bereik (HDR).

Wijzig voor het beste resultaat alleen de sluitertijd en houd de camera tussen de opnamen stil.</translation>
    </message>
    <message>
        <source>If ghosts remain where someone moved, select one photo and brush that area in.</source>
        <translation>Blijven er schimmen waar iemand bewoog, selecteer dan één foto en schilder dat gebied in.</translation>
    </message>
</context>
<context>
    <name>PageFrame</name>
    <message>
        <source>Process</source>
        <translation>Verwerken</translation>
    </message>
</context>
<context>
    <name>PresetsAccordion</name>
    <message>
        <source>Presets</source>
        <translation>Voorinstellingen</translation>
    </message>
    <message>
        <source>Save</source>
        <translation>Opslaan</translation>
    </message>
    <message>
        <source>Preset Options</source>
        <translation>Opties voor voorinstellingen</translation>
    </message>
    <message>
        <source>Load</source>
        <translation>Laden</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>Verwijderen</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Herstellen</translation>
    </message>
    <message>
        <source>Save Preset</source>
        <translation>Voorinstelling opslaan</translation>
    </message>
    <message>
        <source>Preset name:</source>
        <translation>Naam voorinstelling:</translation>
    </message>
    <message>
        <source>	
You must type a file name.	
</source>
        <translation>	
U moet een bestandsnaam typen.	
</translation>
    </message>
    <message>
        <source>Open</source>
        <translation>Openen</translation>
    </message>
    <message>
        <source>Optimization Files(*.hdrParams);;*.*</source>
        <translation>Optimalisatiebestanden(*.hdrParams);;*.*</translation>
    </message>
    <message>
        <source>Glintmark HDR</source>
        <translation>Glintmark HDR</translation>
    </message>
    <message>
        <source>All the presets that you have saved will be deleted and the default
presets will be stored. Continue?</source>
        <translation>Alle voorinstellingen die u hebt opgeslagen, worden verwijderd en de
standaardvoorinstellingen worden teruggezet. Doorgaan?</translation>
    </message>
    <message>
        <source>&quot;%1&quot; can&apos;t be deleted.</source>
        <translation>“%1” kan niet worden verwijderd.</translation>
    </message>
    <message>
        <source>Black and White</source>
        <translation>Zwart-wit</translation>
    </message>
    <message>
        <source>Black and White Dramatic</source>
        <translation>Z&amp;W dramatisch</translation>
    </message>
    <message>
        <source>Crisp Detail</source>
        <translation>Scherpe details</translation>
    </message>
    <message>
        <source>Deep Sky</source>
        <translation>Diepe lucht</translation>
    </message>
    <message>
        <source>Dramatic</source>
        <translation>Dramatisch</translation>
    </message>
    <message>
        <source>Natural</source>
        <translation>Natuurlijk</translation>
    </message>
    <message>
        <source>Open Shadows</source>
        <translation>Open schaduwen</translation>
    </message>
    <message>
        <source>Soft Light</source>
        <translation>Zacht licht</translation>
    </message>
    <message>
        <source>Vivid</source>
        <translation>Levendig</translation>
    </message>
    <message>
        <source>Warm Evening</source>
        <translation>Warme avond</translation>
    </message>
    <message>
        <source>A name can&apos;t contain &quot;/&quot;.</source>
        <translation>Een naam kan geen “/” bevatten.</translation>
    </message>
</context>
<context>
    <name>PresetsToolWidget</name>
    <message>
        <source>Save preset</source>
        <translation>Voorinstelling opslaan</translation>
    </message>
    <message>
        <source>Reset to default</source>
        <translation>Standaard herstellen</translation>
    </message>
    <message>
        <source>
There was an error trying to load your preset
</source>
        <translation>
Er is een fout opgetreden bij het laden van uw voorinstelling
</translation>
    </message>
    <message>
        <source>Small blend</source>
        <translation>Kleine overgang</translation>
    </message>
    <message>
        <source>Medium blend</source>
        <translation>Middelgrote overgang</translation>
    </message>
    <message>
        <source>Large blend</source>
        <translation>Grote overgang</translation>
    </message>
    <message>
        <source>Free form</source>
        <translation>Vrije vorm</translation>
    </message>
    <message>
        <source>Original proportions</source>
        <translation>Oorspronkelijke verhouding</translation>
    </message>
    <message>
        <source>Square</source>
        <translation>Vierkant</translation>
    </message>
    <message>
        <source>Rotate 45 Left</source>
        <translation>45° linksom draaien</translation>
    </message>
    <message>
        <source>Rotate 45 Left with Crop</source>
        <translation>45° linksom draaien en bijsnijden</translation>
    </message>
    <message>
        <source>Rotate 45 Right</source>
        <translation>45° rechtsom draaien</translation>
    </message>
    <message>
        <source>Rotate 45 Right with Crop</source>
        <translation>45° rechtsom draaien en bijsnijden</translation>
    </message>
    <message>
        <source>+Default</source>
        <translation>+Standaard</translation>
    </message>
    <message>
        <source>+Round 05</source>
        <translation>+Rond 05</translation>
    </message>
    <message>
        <source>+Round 10</source>
        <translation>+Rond 10</translation>
    </message>
    <message>
        <source>+Round 25</source>
        <translation>+Rond 25</translation>
    </message>
    <message>
        <source>+Round 50</source>
        <translation>+Rond 50</translation>
    </message>
    <message>
        <source>+Square 01</source>
        <translation>+Vierkant 01</translation>
    </message>
    <message>
        <source>+Square 05</source>
        <translation>+Vierkant 05</translation>
    </message>
    <message>
        <source>+Square 10</source>
        <translation>+Vierkant 10</translation>
    </message>
    <message>
        <source>+Square 25</source>
        <translation>+Vierkant 25</translation>
    </message>
    <message>
        <source>+Square 50</source>
        <translation>+Vierkant 50</translation>
    </message>
</context>
<context>
    <name>ProcessingDialog</name>
    <message>
        <source>Cancel</source>
        <translation>Annuleren</translation>
    </message>
    <message>
        <source>Processing</source>
        <translation>Verwerken</translation>
    </message>
</context>
<context>
    <name>QObject</name>
    <message>
        <source>Glintmark HDR</source>
        <translation>Glintmark HDR</translation>
    </message>
    <message>
        <source>Glintmark HDR is already open.</source>
        <translation>Glintmark HDR is al geopend.</translation>
    </message>
    <message>
        <source>Not enough memory to complete this action. Please close one or more documents or applications and try again.</source>
        <translation>Er is te weinig geheugen om deze actie te voltooien. Sluit een of meer documenten of toepassingen en probeer het opnieuw.</translation>
    </message>
    <message>
        <source>The photos differ in size or kind.</source>
        <translation>De foto’s verschillen in grootte of soort.</translation>
    </message>
    <message>
        <source>Results:
Files processed:%0
Files not processed:%1</source>
        <translation>Resultaat:
Verwerkte bestanden: %0
Niet-verwerkte bestanden: %1</translation>
    </message>
    <message>
        <source>saved as %1</source>
        <translation>opgeslagen als %1</translation>
    </message>
    <message>
        <source>%1
can&apos;t be read</source>
        <translation>%1
kan niet worden gelezen</translation>
    </message>
    <message>
        <source>%1 sec</source>
        <translation>%1 sec.</translation>
    </message>
    <message>
        <source>1/%1 sec</source>
        <translation>1/%1 sec.</translation>
    </message>
    <message>
        <source>f/%1</source>
        <translation>f/%1</translation>
    </message>
    <message>
        <source>&quot;%1&quot; isn&apos;t a preset.</source>
        <translation>“%1” is geen voorinstelling.</translation>
    </message>
    <message>
        <source>Open</source>
        <translation>Openen</translation>
    </message>
    <message>
        <source>All Files (*.*)</source>
        <translation>Alle bestanden (*.*)</translation>
    </message>
    <message>
        <source>PNG files ( *.png *.PNG )</source>
        <translation>PNG-bestanden ( *.png *.PNG )</translation>
    </message>
    <message>
        <source>RAW Camera Data(*.dng *.crw *.cr2);;CRW Canon Raw(*.crw *.cr2);;NEF Nikon RAW(*.nef *.nrw);;PEF Pentax Raw(*.pef);;DCR Kodak Raw(*.dcr);;ORF Olympus Raw(*.orf);;RAF Fuji Raw(*.raf );;MRW Minolta Raw(*.mrw);;SRF Sony Raw(*.arw *.sr2 *.srf);;X3F Sigma Raw(*.x3f );;DNG Digital Negative(*.dng);;KDC Kodak Digital Camera File(*.k25 *kdc)</source>
        <translation>RAW-cameragegevens(*.dng *.crw *.cr2);;CRW Canon Raw(*.crw *.cr2);;NEF Nikon RAW(*.nef *.nrw);;PEF Pentax Raw(*.pef);;DCR Kodak Raw(*.dcr);;ORF Olympus Raw(*.orf);;RAF Fuji Raw(*.raf );;MRW Minolta Raw(*.mrw);;SRF Sony Raw(*.arw *.sr2 *.srf);;X3F Sigma Raw(*.x3f );;DNG Digital Negative(*.dng);;KDC Kodak Digital Camera File(*.k25 *kdc)</translation>
    </message>
    <message>
        <source>Current:</source>
        <translation>Huidig:</translation>
    </message>
    <message>
        <source>Original:</source>
        <translation>Origineel:</translation>
    </message>
    <message>
        <source>DNG RAW files ( *.dng *.DNG )</source>
        <translation>DNG-RAW-bestanden ( *.dng *.DNG )</translation>
    </message>
    <message>
        <source>Fuji RAW files ( *.raf *.RAF )</source>
        <translation>Fuji-RAW-bestanden ( *.raf *.RAF )</translation>
    </message>
    <message>
        <source>Kodak RAW files ( *.dcr *.DCR *.kdc *.KDC )</source>
        <translation>Kodak-RAW-bestanden ( *.dcr *.DCR *.kdc *.KDC )</translation>
    </message>
    <message>
        <source>Minolta RAW files ( *.mrw *.MRW )</source>
        <translation>Minolta-RAW-bestanden ( *.mrw *.MRW )</translation>
    </message>
    <message>
        <source>Panasonic RAW files ( *.raw *.RAW )</source>
        <translation>Panasonic-RAW-bestanden ( *.raw *.RAW )</translation>
    </message>
    <message>
        <source>Panasonic RAW files ( *.rw2 *.RW2 *.rwl *.RWL )</source>
        <translation>Panasonic-RAW-bestanden ( *.rw2 *.RW2 *.rwl *.RWL )</translation>
    </message>
    <message>
        <source>Samsung RAW files ( *.srw *.SRW )</source>
        <translation>Samsung-RAW-bestanden ( *.srw *.SRW )</translation>
    </message>
    <message>
        <source>Generic TIFF Files ( *.tif *.TIF *.tiff *.TIFF)</source>
        <translation>Algemene TIFF-bestanden ( *.tif *.TIF *.tiff *.TIFF)</translation>
    </message>
    <message>
        <source>Generic JPEG Files ( *.jpg *.JPG *.jpeg *.JPEG)</source>
        <translation>Algemene JPEG-bestanden ( *.jpg *.JPG *.jpeg *.JPEG)</translation>
    </message>
    <message>
        <source>Sony RAW files ( *.arw *.ARW )</source>
        <translation>Sony-RAW-bestanden ( *.arw *.ARW )</translation>
    </message>
    <message>
        <source>Pentax/Samsung RAW files ( *.pef *.PEF )</source>
        <translation>Pentax/Samsung-RAW-bestanden ( *.pef *.PEF )</translation>
    </message>
    <message>
        <source>Sony RAW files ( *.sr2 *.SR2 )</source>
        <translation>Sony-RAW-bestanden ( *.sr2 *.SR2 )</translation>
    </message>
    <message>
        <source>Olympus RAW files ( *.orf *.ORF )</source>
        <translation>Olympus-RAW-bestanden ( *.orf *.ORF )</translation>
    </message>
    <message>
        <source>Canon RAW Files ( *.tif *.TIF *.cr2 *.CR2)</source>
        <translation>Canon-RAW-bestanden ( *.tif *.TIF *.cr2 *.CR2)</translation>
    </message>
    <message>
        <source>Canon RAW Files ( *.crw *.CRW )</source>
        <translation>Canon-RAW-bestanden ( *.crw *.CRW )</translation>
    </message>
    <message>
        <source>Nikon RAW files ( *.nef *.NEF *.nrw *.NRW)</source>
        <translation>Nikon-RAW-bestanden ( *.nef *.NEF *.nrw *.NRW)</translation>
    </message>
    <message>
        <source>Unknown exception</source>
        <translation>Onbekende fout</translation>
    </message>
    <message>
        <source>Unsupported Format</source>
        <translation>Niet-ondersteunde indeling</translation>
    </message>
    <message>
        <source>Invalid Data</source>
        <translation>Ongeldige gegevens</translation>
    </message>
    <message>
        <source>File Not Found</source>
        <translation>Bestand niet gevonden</translation>
    </message>
    <message>
        <source>Load Image Failed</source>
        <translation>De afbeelding kon niet worden geladen</translation>
    </message>
    <message>
        <source>thumbnail read failed</source>
        <translation>De miniatuur kon niet worden gelezen</translation>
    </message>
    <message>
        <source>The picture is too large for a TIFF file.</source>
        <translation>De afbeelding is te groot voor een TIFF-bestand.</translation>
    </message>
    <message>
        <source>Null Image</source>
        <translation>Lege afbeelding</translation>
    </message>
    <message>
        <source>Open file failed</source>
        <translation>Het bestand kon niet worden geopend</translation>
    </message>
    <message>
        <source>The photos don&apos;t overlap.</source>
        <translation>De foto’s overlappen elkaar niet.</translation>
    </message>
    <message>
        <source>The photos lie too far apart to be aligned.</source>
        <translation>De foto’s liggen te ver uit elkaar om uit te lijnen.</translation>
    </message>
    <message>
        <source>read failed</source>
        <translation>lezen mislukt</translation>
    </message>
    <message>
        <source>not processed</source>
        <translation>niet verwerkt</translation>
    </message>
    <message>
        <source>The file is damaged: a part of the picture is missing.</source>
        <translation>Het bestand is beschadigd: een deel van de afbeelding ontbreekt.</translation>
    </message>
    <message>
        <source>What you have done here will be lost. Do you want to go on?</source>
        <translation>Wat u hier hebt gedaan, gaat verloren. Wilt u doorgaan?</translation>
    </message>
    <message>
        <source>%1:</source>
        <translation>%1:</translation>
    </message>
    <message>
        <source>%1: %2</source>
        <translation>%1: %2</translation>
    </message>
</context>
<context>
    <name>RedeyeToolPanel</name>
    <message>
        <source>Red Eye Tool: Click to remove red eye</source>
        <translation>Rode ogen: klik om rode ogen te verwijderen</translation>
    </message>
    <message>
        <source>Size of Red-Eye:</source>
        <translation>Grootte van rode ogen:</translation>
    </message>
</context>
<context>
    <name>SavePresetDialog</name>
    <message>
        <source>Save Preset</source>
        <translation>Voorinstelling opslaan</translation>
    </message>
    <message>
        <source>Create Brush Tip</source>
        <translation>Penseelpunt maken</translation>
    </message>
    <message>
        <source>Preset &amp;name:</source>
        <translation>&amp;Naam voorinstelling:</translation>
    </message>
    <message>
        <source>&amp;Author:</source>
        <translation>&amp;Auteur:</translation>
    </message>
    <message>
        <source>&amp;Copyright:</source>
        <translation>&amp;Copyright:</translation>
    </message>
    <message>
        <source>&amp;Description:</source>
        <translation>&amp;Beschrijving:</translation>
    </message>
    <message>
        <source>You must type a file name.</source>
        <translation>U moet een bestandsnaam typen.</translation>
    </message>
    <message>
        <source>A name can&apos;t contain &quot;/&quot;.</source>
        <translation>Een naam kan geen “/” bevatten.</translation>
    </message>
</context>
<context>
    <name>SourcePage</name>
    <message>
        <source>The images could not be merged.</source>
        <translation>De afbeeldingen konden niet worden samengevoegd.</translation>
    </message>
</context>
<context>
    <name>SplitControlPanel</name>
    <message>
        <source>Split Photo</source>
        <translation>Foto splitsen</translation>
    </message>
    <message>
        <source>Camera response curve profile:</source>
        <translation>Profiel van cameraresponscurve:</translation>
    </message>
    <message>
        <source>EV Interval</source>
        <translation>EV-interval</translation>
    </message>
    <message>
        <source>Center Exposure</source>
        <translation>Middelste belichting</translation>
    </message>
    <message>
        <source>Step 1: Split Photo</source>
        <translation>Stap 1: foto splitsen</translation>
    </message>
    <message>
        <source>Split a single RAW photo into three exposures and combine the results to create an HDR-style effect.</source>
        <translation>Splits één RAW-foto in drie belichtingen en combineer ze tot een afbeelding met HDR-effect.</translation>
    </message>
</context>
<context>
    <name>SplitNavigateItem</name>
    <message>
        <source>Glintmark HDR</source>
        <translation>Glintmark HDR</translation>
    </message>
    <message>
        <source>Removing a thumbnail for a split photo removes the photo and all associated thumbnails from the tray.                                   
You can then choose a new photo by clicking the &quot;Add Photos&quot; button</source>
        <translation>Als u een miniatuur van een gesplitste foto verwijdert, verdwijnen de foto en alle bijbehorende miniaturen uit de lade.                                   
Daarna kunt u een nieuwe foto kiezen met de knop “Foto’s toevoegen”</translation>
    </message>
    <message>
        <source>Removed</source>
        <translation>Verwijderd</translation>
    </message>
    <message>
        <source>You have changed your settings without clicking &quot;Split photo&quot; to apply the changes. Do you want to apply the changes before continuing?
</source>
        <translation>U hebt instellingen gewijzigd zonder op “Foto splitsen” te klikken om ze toe te passen. Wilt u de wijzigingen toepassen voordat u doorgaat?
</translation>
    </message>
</context>
<context>
    <name>StatusBar</name>
    <message>
        <source>For Help, press F1</source>
        <translation>Druk op F1 voor help</translation>
    </message>
    <message>
        <source>Press ESC to Abort</source>
        <translation>Druk op ESC om af te breken</translation>
    </message>
</context>
<context>
    <name>StraightenToolPanel</name>
    <message>
        <source>Crop image</source>
        <translation>Afbeelding bijsnijden</translation>
    </message>
    <message>
        <source>Apply</source>
        <translation>Toepassen</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Herstellen</translation>
    </message>
    <message>
        <source>Straighten Tool: Drag rotation points to surface that should be horizontal or vertical, then click Apply</source>
        <translation>Rechtzetten: sleep de rotatiepunten naar een vlak dat horizontaal of verticaal moet zijn en klik op Toepassen</translation>
    </message>
    <message>
        <source>Auto</source>
        <translation>Auto</translation>
    </message>
    <message>
        <source>Make vertical</source>
        <translation>Verticaal maken</translation>
    </message>
    <message>
        <source>Make horizontal</source>
        <translation>Horizontaal maken</translation>
    </message>
    <message>
        <source>Presets:</source>
        <translation>Voorinstellingen:</translation>
    </message>
    <message>
        <source>Angle:</source>
        <translation>Hoek:</translation>
    </message>
    <message>
        <source>Mode:</source>
        <translation>Modus:</translation>
    </message>
</context>
<context>
    <name>SystemMenu</name>
    <message>
        <source>Glintmark HDR</source>
        <translation>Glintmark HDR</translation>
    </message>
    <message>
        <source>Help</source>
        <translation>Help</translation>
    </message>
    <message>
        <source>Minimize</source>
        <translation>Minimaliseren</translation>
    </message>
    <message>
        <source>Restore</source>
        <translation>Herstellen</translation>
    </message>
    <message>
        <source>Maximize</source>
        <translation>Maximaliseren</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Sluiten</translation>
    </message>
</context>
<context>
    <name>ThumbnailGroupView</name>
    <message>
        <source>Click &quot;Add Photos&quot; to include files.</source>
        <translation>Klik op “Foto’s toevoegen” om bestanden toe te voegen.</translation>
    </message>
</context>
<context>
    <name>ThumbnailSlideBar</name>
    <message>
        <source>Click &quot;Add Photos&quot; to include files.</source>
        <translation>Klik op “Foto’s toevoegen” om bestanden toe te voegen.</translation>
    </message>
    <message>
        <source>Add Photos</source>
        <translation>Foto’s toevoegen</translation>
    </message>
    <message>
        <source>Remove Photos</source>
        <translation>Foto’s verwijderen</translation>
    </message>
</context>
<context>
    <name>ThumbnailToolBar</name>
    <message>
        <source>Add Photos</source>
        <translation>Foto’s toevoegen</translation>
    </message>
    <message>
        <source>Refresh</source>
        <translation>Vernieuwen</translation>
    </message>
    <message>
        <source>Number of photos: %0</source>
        <translation>Aantal foto’s: %0</translation>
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
        <translation>Nee</translation>
    </message>
    <message>
        <source>Try Again</source>
        <translation>Opnieuw proberen</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuleren</translation>
    </message>
</context>
<context>
    <name>WelcomeDialog</name>
    <message>
        <source>Don&apos;t show this window again</source>
        <translation>Dit venster niet meer tonen</translation>
    </message>
    <message>
        <source>Getting Started</source>
        <translation>Aan de slag</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Sluiten</translation>
    </message>
</context>
</TS>

<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="fr" sourcelanguage="en">
<context>
    <name>ActionTable</name>
    <message>
        <source>Exposure Merge...</source>
        <translation>Fusion d’expositions...</translation>
    </message>
    <message>
        <source>Single Raw Photo...</source>
        <translation>Photo RAW unique...</translation>
    </message>
    <message>
        <source>Batch Merge...</source>
        <translation>Fusion par lots...</translation>
    </message>
    <message>
        <source>Apply Initial Settings</source>
        <translation>Appliquer les réglages initiaux</translation>
    </message>
    <message>
        <source>Apply Default Settings</source>
        <translation>Appliquer les réglages par défaut</translation>
    </message>
    <message>
        <source>Reset All Settings</source>
        <translation>Réinitialiser tous les réglages</translation>
    </message>
    <message>
        <source>Merge External Metadata</source>
        <translation>Fusionner les métadonnées externes</translation>
    </message>
    <message>
        <source>Save as RAW default...</source>
        <translation>Enregistrer par défaut pour RAW...</translation>
    </message>
    <message>
        <source>Save as rendered default...</source>
        <translation>Enregistrer par défaut pour JPEG/TIFF...</translation>
    </message>
    <message>
        <source>Save as camera default...</source>
        <translation>Enregistrer par défaut pour l’appareil...</translation>
    </message>
    <message>
        <source>Stack</source>
        <translation>Empiler</translation>
    </message>
    <message>
        <source>Unstack</source>
        <translation>Désempiler</translation>
    </message>
    <message>
        <source>Roll/Unroll Stack</source>
        <translation>Replier/Déplier la pile</translation>
    </message>
    <message>
        <source>New Version from Current</source>
        <translation>Nouvelle version (de l’actuelle)</translation>
    </message>
    <message>
        <source>New Version from Master</source>
        <translation>Nouvelle version (du maître)</translation>
    </message>
    <message>
        <source>New Version from Import</source>
        <translation>Nouvelle version (de l’import)</translation>
    </message>
    <message>
        <source>New Version from Defaults</source>
        <translation>Nouvelle version (par défaut)</translation>
    </message>
    <message>
        <source>Remove Version</source>
        <translation>Supprimer la version</translation>
    </message>
    <message>
        <source>Rename Version</source>
        <translation>Renommer la version</translation>
    </message>
    <message>
        <source>Show Master File Location</source>
        <translation>Afficher l’emplacement du fichier maître</translation>
    </message>
    <message>
        <source>0 Stars</source>
        <translation>0 étoile</translation>
    </message>
    <message>
        <source>1 Star</source>
        <translation>1 étoile</translation>
    </message>
    <message>
        <source>2 Stars</source>
        <translation>2 étoiles</translation>
    </message>
    <message>
        <source>3 Stars</source>
        <translation>3 étoiles</translation>
    </message>
    <message>
        <source>4 Stars</source>
        <translation>4 étoiles</translation>
    </message>
    <message>
        <source>5 Stars</source>
        <translation>5 étoiles</translation>
    </message>
    <message>
        <source>No Label</source>
        <translation>Sans libellé</translation>
    </message>
    <message>
        <source>Red Label</source>
        <translation>Libellé rouge</translation>
    </message>
    <message>
        <source>Yellow Label</source>
        <translation>Libellé jaune</translation>
    </message>
    <message>
        <source>Green Label</source>
        <translation>Libellé vert</translation>
    </message>
    <message>
        <source>Blue Label</source>
        <translation>Libellé bleu</translation>
    </message>
    <message>
        <source>Purple Label</source>
        <translation>Libellé violet</translation>
    </message>
    <message>
        <source>Flag as Pick</source>
        <translation>Marquer comme retenue</translation>
    </message>
    <message>
        <source>Flag as Reject</source>
        <translation>Marquer comme rejetée</translation>
    </message>
    <message>
        <source>Clear Flag</source>
        <translation>Retirer le marqueur</translation>
    </message>
    <message>
        <source>Magnifier</source>
        <translation>Loupe</translation>
    </message>
    <message>
        <source>History</source>
        <translation>Historique</translation>
    </message>
    <message>
        <source>EXIF Viewer</source>
        <translation>Visionneuse EXIF</translation>
    </message>
    <message>
        <source>Next Image</source>
        <translation>Image suivante</translation>
    </message>
    <message>
        <source>Previous Image</source>
        <translation>Image précédente</translation>
    </message>
    <message>
        <source>New Catalog...</source>
        <translation>Nouveau catalogue...</translation>
    </message>
    <message>
        <source>Open Catalog...</source>
        <translation>Ouvrir un catalogue...</translation>
    </message>
    <message>
        <source>Close Catalog</source>
        <translation>Fermer le catalogue</translation>
    </message>
    <message>
        <source>Write standard XMP for entire catalog</source>
        <translation>Écrire le XMP standard de tout le catalogue</translation>
    </message>
    <message>
        <source>Write Glintmark XMP for entire catalog</source>
        <translation>Écrire le XMP Glintmark de tout le catalogue</translation>
    </message>
    <message>
        <source>Pan</source>
        <translation>Main</translation>
    </message>
    <message>
        <source>Click White</source>
        <translation>Pipette blanc</translation>
    </message>
    <message>
        <source>Crop</source>
        <translation>Recadrage</translation>
    </message>
    <message>
        <source>Red Eye Removal</source>
        <translation>Correction des yeux rouges</translation>
    </message>
    <message>
        <source>Straightening</source>
        <translation>Redressement</translation>
    </message>
    <message>
        <source>Redeye</source>
        <translation>Yeux rouges</translation>
    </message>
    <message>
        <source>Circle Region</source>
        <translation>Zone circulaire</translation>
    </message>
    <message>
        <source>Polygon Region</source>
        <translation>Zone polygonale</translation>
    </message>
    <message>
        <source>Curve Region</source>
        <translation>Zone courbe</translation>
    </message>
    <message>
        <source>Brush Region</source>
        <translation>Zone au pinceau</translation>
    </message>
    <message>
        <source>Open File...</source>
        <translation>Ouvrir un fichier...</translation>
    </message>
    <message>
        <source>Recent Files</source>
        <translation>Fichiers récents</translation>
    </message>
    <message>
        <source>Download...</source>
        <translation>Transférer...</translation>
    </message>
    <message>
        <source>Import Photos from Folder...</source>
        <translation>Importer les photos d’un dossier...</translation>
    </message>
    <message>
        <source>Import Selected Files...</source>
        <translation>Importer les fichiers sélectionnés...</translation>
    </message>
    <message>
        <source>Quick Import of Selected Files</source>
        <translation>Import rapide des fichiers sélectionnés</translation>
    </message>
    <message>
        <source>Import Keywords...</source>
        <translation>Importer des mots-clés...</translation>
    </message>
    <message>
        <source>Toggle 1:1</source>
        <translation>Basculer 1:1</translation>
    </message>
    <message>
        <source>Toggle Fit</source>
        <translation>Activer/Désactiver l’adaptation à la fenêtre</translation>
    </message>
    <message>
        <source>Zoom 1:1</source>
        <translation>Zoom 1:1</translation>
    </message>
    <message>
        <source>Zoom to Fit</source>
        <translation>Adapter à la fenêtre</translation>
    </message>
    <message>
        <source>Increase Zoom</source>
        <translation>Zoom avant</translation>
    </message>
    <message>
        <source>Decrease Zoom</source>
        <translation>Zoom arrière</translation>
    </message>
    <message>
        <source>Increase Magnifier Zoom</source>
        <translation>Augmenter le zoom de la loupe</translation>
    </message>
    <message>
        <source>Decrease Magnifier Zoom</source>
        <translation>Réduire le zoom de la loupe</translation>
    </message>
    <message>
        <source>Increase Magnifier Size</source>
        <translation>Agrandir la loupe</translation>
    </message>
    <message>
        <source>Decrease Magnifier Size</source>
        <translation>Rétrécir la loupe</translation>
    </message>
    <message>
        <source>+1/10 Stop EV</source>
        <translation>+1/10 EV</translation>
    </message>
    <message>
        <source>+1/2 Stop EV</source>
        <translation>+1/2 EV</translation>
    </message>
    <message>
        <source>+1/3 Stop EV</source>
        <translation>+1/3 EV</translation>
    </message>
    <message>
        <source>-1/10 Stop EV</source>
        <translation>-1/10 EV</translation>
    </message>
    <message>
        <source>-1/2 Stop EV</source>
        <translation>-1/2 EV</translation>
    </message>
    <message>
        <source>-1/3 Stop EV</source>
        <translation>-1/3 EV</translation>
    </message>
    <message>
        <source>Reset to 0 EV</source>
        <translation>Remettre à 0 EV</translation>
    </message>
    <message>
        <source>+1 Tint</source>
        <translation>+1 Teinte</translation>
    </message>
    <message>
        <source>-1 Tint</source>
        <translation>-1 Teinte</translation>
    </message>
    <message>
        <source>+50 Temp</source>
        <translation>+50 Temp.</translation>
    </message>
    <message>
        <source>-50 Temp</source>
        <translation>-50 Temp.</translation>
    </message>
    <message>
        <source>Reset White Balance</source>
        <translation>Réinitialiser la balance des blancs</translation>
    </message>
    <message>
        <source>Rotate CCW</source>
        <translation>Rotation antihoraire</translation>
    </message>
    <message>
        <source>Rotate CW</source>
        <translation>Rotation horaire</translation>
    </message>
    <message>
        <source>Rotate 0°</source>
        <translation>Rotation 0°</translation>
    </message>
    <message>
        <source>Rotate Left 90°</source>
        <translation>Rotation 90° à gauche</translation>
    </message>
    <message>
        <source>Rotate 180°</source>
        <translation>Rotation 180°</translation>
    </message>
    <message>
        <source>Rotate Right 90°</source>
        <translation>Rotation 90° à droite</translation>
    </message>
    <message>
        <source>Write standard XMP files</source>
        <translation>Écrire les fichiers XMP standard</translation>
    </message>
    <message>
        <source>Write Glintmark XMP files</source>
        <translation>Écrire les fichiers XMP Glintmark</translation>
    </message>
    <message>
        <source>Filter Panel</source>
        <translation>Panneau Filtre</translation>
    </message>
    <message>
        <source>Full Screen</source>
        <translation>Plein écran</translation>
    </message>
    <message>
        <source>Toggle Status Bar</source>
        <translation>Afficher/Masquer la barre d’état</translation>
    </message>
    <message>
        <source>Toggle Orientation</source>
        <translation>Changer l’orientation</translation>
    </message>
    <message>
        <source>Image View</source>
        <translation>Affichage Image</translation>
    </message>
    <message>
        <source>Standard View</source>
        <translation>Affichage Standard</translation>
    </message>
    <message>
        <source>Thumbnail View</source>
        <translation>Affichage Vignettes</translation>
    </message>
    <message>
        <source>Black Point Tool</source>
        <translation>Outil Point noir</translation>
    </message>
    <message>
        <source>Grey Point Tool</source>
        <translation>Outil Point gris</translation>
    </message>
    <message>
        <source>White Point Tool</source>
        <translation>Outil Point blanc</translation>
    </message>
    <message>
        <source>Export Files</source>
        <translation>Exporter les fichiers</translation>
    </message>
    <message>
        <source>Make a Copy</source>
        <translation>Faire une copie</translation>
    </message>
    <message>
        <source>Create a Web Gallery</source>
        <translation>Créer une galerie Web</translation>
    </message>
    <message>
        <source>New Batch Preset</source>
        <translation>Nouveau préréglage de lot</translation>
    </message>
    <message>
        <source>&amp;Copy Image Settings</source>
        <translation>&amp;Copier les réglages de l’image</translation>
    </message>
    <message>
        <source>&amp;Copy Selective Image Settings</source>
        <translation>Copier une &amp;sélection de réglages</translation>
    </message>
    <message>
        <source>&amp;Paste Image Settings</source>
        <translation>Co&amp;ller les réglages de l’image</translation>
    </message>
    <message>
        <source>&amp;Paste to Active Version</source>
        <translation>Coller sur la version &amp;active</translation>
    </message>
    <message>
        <source>Select All</source>
        <translation>Tout sélectionner</translation>
    </message>
    <message>
        <source>Deselect All</source>
        <translation>Tout désélectionner</translation>
    </message>
    <message>
        <source>&amp;Rebuild Previews</source>
        <translation>&amp;Recréer les aperçus</translation>
    </message>
    <message>
        <source>&amp;About Glintmark 2...</source>
        <translation>À &amp;propos de Glintmark 2...</translation>
    </message>
    <message>
        <source>&amp;Check for Updates...</source>
        <translation>Re&amp;chercher des mises à jour...</translation>
    </message>
    <message>
        <source>System Info...</source>
        <translation>Infos système...</translation>
    </message>
    <message>
        <source>Glintmark 2 Help</source>
        <translation>Aide de Glintmark 2</translation>
    </message>
    <message>
        <source>Glintmark 2 Learning Center</source>
        <translation>Centre d’apprentissage Glintmark 2</translation>
    </message>
    <message>
        <source>Slideshow...</source>
        <translation>Diaporama...</translation>
    </message>
    <message>
        <source>Toggle Multi-Image View</source>
        <translation>Activer/Désactiver l’affichage multi-image</translation>
    </message>
    <message>
        <source>Lock Position and Zoom</source>
        <translation>Verrouiller la position et le zoom</translation>
    </message>
    <message>
        <source>New Library Folder...</source>
        <translation>Nouveau dossier de bibliothèque...</translation>
    </message>
    <message>
        <source>Exit</source>
        <translation>Quitter</translation>
    </message>
    <message>
        <source>Preferences...</source>
        <translation>Préférences...</translation>
    </message>
    <message>
        <source>Toggle Left Panel</source>
        <translation>Afficher/Masquer le panneau gauche</translation>
    </message>
    <message>
        <source>Toggle Right Panel</source>
        <translation>Afficher/Masquer le panneau droit</translation>
    </message>
    <message>
        <source>Toggle Both Left and Right Panel</source>
        <translation>Afficher/Masquer les deux panneaux</translation>
    </message>
    <message>
        <source>Install Plugin...</source>
        <translation>Installer un plug-in...</translation>
    </message>
    <message>
        <source>Toggle Soft Proofing</source>
        <translation>Activer/Désactiver l’épreuvage écran</translation>
    </message>
    <message>
        <source>Print...</source>
        <translation>Imprimer...</translation>
    </message>
    <message>
        <source>Refresh File System</source>
        <translation>Actualiser le système de fichiers</translation>
    </message>
    <message>
        <source>Show/Hide Floating Tools Panel</source>
        <translation>Afficher/Masquer le panneau Outils flottant</translation>
    </message>
    <message>
        <source>Pan Override</source>
        <translation>Main temporaire</translation>
    </message>
    <message>
        <source>Maintain Zoom When Switching Images</source>
        <translation>Conserver le zoom en changeant d’image</translation>
    </message>
    <message>
        <source>Toggle Clipping Warning</source>
        <translation>Activer/Désactiver l’alerte d’écrêtage</translation>
    </message>
    <message>
        <source>Float Tools Panel</source>
        <translation>Détacher le panneau Outils</translation>
    </message>
    <message>
        <source>Dock Tools Panel</source>
        <translation>Ancrer le panneau Outils</translation>
    </message>
    <message>
        <source>Black Point tool. Click the image to set the black point.</source>
        <translation>Outil Point noir. Cliquez sur l’image pour définir le point noir.</translation>
    </message>
    <message>
        <source>Grey Point tool. Click the image to set the grey point.</source>
        <translation>Outil Point gris. Cliquez sur l’image pour définir le point gris.</translation>
    </message>
    <message>
        <source>White Point tool. Click the image to set the white point.</source>
        <translation>Outil Point blanc. Cliquez sur l’image pour définir le point blanc.</translation>
    </message>
    <message>
        <source>Import selected files using the last import settings.</source>
        <translation>Importer les fichiers sélectionnés avec les derniers réglages d’importation.</translation>
    </message>
    <message>
        <source>Online resource to learn about RAW Workflow and how to get the most out of your digital images with Glintmark.</source>
        <translation>Ressource en ligne pour apprendre à travailler avec les fichiers RAW et tirer le meilleur de vos images numériques avec Glintmark.</translation>
    </message>
    <message>
        <source>Straightening. Draw a line along the horizon or an upright edge.</source>
        <translation>Redressement. Tracez une ligne le long de l’horizon ou d’une arête verticale.</translation>
    </message>
</context>
<context>
    <name>ApplyInitialSettingsCommand</name>
    <message>
        <source>Apply initial settings</source>
        <translation>Appliquer les réglages initiaux</translation>
    </message>
</context>
<context>
    <name>ApplyPresetCmd</name>
    <message>
        <source>Apply Preset: </source>
        <translation>Appliquer le préréglage&#xa0;: </translation>
    </message>
    <message>
        <source>Applied Preset: </source>
        <translation>Préréglage appliqué&#xa0;: </translation>
    </message>
</context>
<context>
    <name>ArgyllCameraProfiler</name>
    <message>
        <source>The Argyll ref folder has no file &quot;%1&quot;.</source>
        <translation>Le dossier ref d’Argyll ne contient pas le fichier «&#xa0;%1&#xa0;».</translation>
    </message>
    <message>
        <source>Error saving profile image.</source>
        <translation>L’image du profil ne peut pas être enregistrée.</translation>
    </message>
    <message>
        <source>%1 can&apos;t be started.</source>
        <translation>%1 ne peut pas être lancé.</translation>
    </message>
    <message>
        <source>Error running %1: %2</source>
        <translation>Erreur dans %1&#xa0;: %2</translation>
    </message>
    <message>
        <source>%1 didn&apos;t create a file.</source>
        <translation>%1 n’a créé aucun fichier.</translation>
    </message>
</context>
<context>
    <name>AutoCorrection</name>
    <message>
        <source>Auto Correction</source>
        <translation>Correction auto</translation>
    </message>
    <message>
        <source>Correct Automatically</source>
        <translation>Corriger automatiquement</translation>
    </message>
    <message>
        <source>Tint</source>
        <translation>Teinte</translation>
    </message>
    <message>
        <source>Off</source>
        <translation>Désactivé</translation>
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
        <translation>Teinte</translation>
    </message>
    <message>
        <source>Configure Auto Correction</source>
        <translation>Configurer la correction auto</translation>
    </message>
    <message>
        <source>Tint Max</source>
        <translation>Teinte max.</translation>
    </message>
    <message>
        <source>Tint Min</source>
        <translation>Teinte min.</translation>
    </message>
    <message>
        <source>Make colors neutral that should be grey</source>
        <translation>Rendre neutres les couleurs qui devraient être grises</translation>
    </message>
</context>
<context>
    <name>BSplashScreen</name>
    <message>
        <source>Version: %1 x64</source>
        <translation>Version&#xa0;: %1 x64</translation>
    </message>
</context>
<context>
    <name>BToolBoxTabBar</name>
    <message>
        <source>Pinned</source>
        <translation>Épinglés</translation>
    </message>
</context>
<context>
    <name>BUndoCommand</name>
    <message numerus="yes">
        <source>%1: %n photos</source>
        <translation>
            <numerusform>%1&#xa0;: %n photo</numerusform>
            <numerusform>%1&#xa0;: %n photos</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>BUndoData</name>
    <message>
        <source>Unable to move or rename file.</source>
        <translation>Impossible de déplacer ou de renommer le fichier.</translation>
    </message>
    <message>
        <source>Cannot Rename or Move the following file:
From: %1
  To: %2</source>
        <translation>Impossible de renommer ou de déplacer le fichier suivant&#xa0;:
De&#xa0;: %1
Vers&#xa0;: %2</translation>
    </message>
    <message>
        <source>That name is too long for the disk.</source>
        <translation>Ce nom est trop long pour le disque.</translation>
    </message>
    <message>
        <source>Other Photos in Their Place</source>
        <translation>D’autres photos à leur place</translation>
    </message>
    <message>
        <source>Another disk may be in the place of the one with these photos: it has other photos with the same names. Those files stay as they are.
%1</source>
        <translation>Un autre disque a peut-être pris la place de celui qui contient ces photos&#xa0;: il contient d’autres photos portant les mêmes noms. Ces fichiers restent inchangés.
%1</translation>
    </message>
    <message>
        <source>The disk knows no such names.</source>
        <translation>Le disque n’accepte pas de tels noms.</translation>
    </message>
    <message>
        <source>A program is still writing to it.</source>
        <translation>Un programme est encore en train d’y écrire.</translation>
    </message>
    <message>
        <source>Another one has the same name but for capitals, which are all one to the disk.</source>
        <translation>Un autre nom ne diffère que par les majuscules, que le disque ne distingue pas.</translation>
    </message>
    <message>
        <source>There isn&apos;t enough room on the disk.</source>
        <translation>Il n’y a pas assez de place sur le disque.</translation>
    </message>
</context>
<context>
    <name>BUndoStack</name>
    <message>
        <source>Undo: </source>
        <translation>Annuler&#xa0;: </translation>
    </message>
    <message>
        <source> Failed</source>
        <translation> (échec)</translation>
    </message>
    <message>
        <source>Undo</source>
        <translation>Annuler</translation>
    </message>
    <message>
        <source>Redo</source>
        <translation>Rétablir</translation>
    </message>
    <message>
        <source>%1 %2</source>
        <comment>&quot;Undo&quot; or &quot;Redo&quot;, and the step</comment>
        <translation>%1&#xa0;: %2</translation>
    </message>
</context>
<context>
    <name>BatchControllerAsset</name>
    <message>
        <source>The disk with %1 is full. The batch is paused. Free some space there, then resume it.</source>
        <translation>Le disque contenant %1 est plein. Le lot est en pause jusqu’à ce que vous y fassiez de la place et le repreniez.</translation>
    </message>
    <message>
        <source>The disk with %1 isn&apos;t connected. The batch continues automatically when the disk is back.</source>
        <translation>Le disque contenant %1 n’est pas connecté. Le lot reprendra de lui-même dès le retour du disque.</translation>
    </message>
    <message>
        <source>The folder %1 isn&apos;t there any more. The batch continues automatically when its disk is connected, or the folder has its name back.</source>
        <translation>Le dossier %1 n’est plus là. Le lot reprendra de lui-même dès que son disque sera connecté ou que le dossier aura retrouvé son nom.</translation>
    </message>
</context>
<context>
    <name>BatchConvertDialog</name>
    <message>
        <source>Batch Convert</source>
        <translation>Conversion par lots</translation>
    </message>
    <message>
        <source>There are no batches in the job list.</source>
        <translation>La liste des travaux ne contient aucun lot.</translation>
    </message>
    <message>
        <source>Include subfolders</source>
        <translation>Inclure les sous-dossiers</translation>
    </message>
    <message>
        <source>Convert</source>
        <translation>Convertir</translation>
    </message>
    <message>
        <source>Batch</source>
        <translation>Lot</translation>
    </message>
    <message>
        <source>Folder</source>
        <translation>Dossier</translation>
    </message>
</context>
<context>
    <name>BatchKind</name>
    <message>
        <source>Batch Output</source>
        <translation>Sortie par lots</translation>
    </message>
    <message>
        <source>Export selected files with this batch export preset?</source>
        <translation>Exporter les fichiers sélectionnés avec ce préréglage d’exportation&#xa0;?</translation>
    </message>
    <message>
        <source>Export</source>
        <translation>Exporter</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuler</translation>
    </message>
    <message>
        <source>The batch could not be deleted because it contains items.</source>
        <translation>Le lot n’a pas pu être supprimé car il contient des éléments.</translation>
    </message>
    <message>
        <source>Are you sure you want to delete this batch?</source>
        <translation>Voulez-vous vraiment supprimer ce lot&#xa0;?</translation>
    </message>
    <message>
        <source>No photos are selected.</source>
        <translation>Aucune photo n’est sélectionnée.</translation>
    </message>
</context>
<context>
    <name>BatchQueue</name>
    <message>
        <source>Paused</source>
        <translation>En pause</translation>
    </message>
    <message>
        <source>Export</source>
        <translation>Exporter</translation>
    </message>
    <message>
        <source>Make a Copy</source>
        <translation>Faire une copie</translation>
    </message>
    <message>
        <source>Create Web Gallery</source>
        <translation>Créer une galerie Web</translation>
    </message>
    <message>
        <source>Import</source>
        <translation>Importer</translation>
    </message>
    <message>
        <source>The batch %1 that should receive the photos does not exist. The photos were only imported.</source>
        <translation>Le lot %1 qui devait recevoir les photos n’existe pas. Les photos ont seulement été importées.</translation>
    </message>
    <message>
        <source>These presets no longer exist:

%1

Do you want to continue without them?</source>
        <translation>Ces préréglages n’existent plus&#xa0;:

%1

Voulez-vous continuer sans eux&#xa0;?</translation>
    </message>
    <message>
        <source>Select a destination</source>
        <translation>Sélectionner une destination</translation>
    </message>
    <message>
        <source>Which catalog should the copies be imported into?</source>
        <translation>Dans quel catalogue importer les copies&#xa0;?</translation>
    </message>
    <message>
        <source>%1 s left</source>
        <translation>%1 s restantes</translation>
    </message>
    <message>
        <source>%1 min left</source>
        <translation>%1 min restantes</translation>
    </message>
    <message>
        <source>The batch was not processed.</source>
        <translation>Le lot n’a pas été traité.</translation>
    </message>
    <message>
        <source>Please enter a job name.</source>
        <translation>Veuillez saisir un nom de travail.</translation>
    </message>
    <message>
        <source>Please choose a destination.</source>
        <translation>Veuillez choisir une destination.</translation>
    </message>
    <message>
        <source>Please choose a library.</source>
        <translation>Veuillez choisir une bibliothèque.</translation>
    </message>
    <message>
        <source>The batch %1 can&apos;t be used: it isn&apos;t a batch file.</source>
        <translation>Le lot %1 est inutilisable&#xa0;: ce n’est pas un fichier de lot.</translation>
    </message>
    <message>
        <source>The batch %1 can&apos;t be used: it was written by a newer version of the program.</source>
        <translation>Le lot %1 est inutilisable&#xa0;: il a été écrit par une version plus récente du programme.</translation>
    </message>
    <message>
        <source>This batch moves photos that are in a catalog: %1. The catalog will no longer find them. Do you want to move them?</source>
        <translation>Ce lot déplace des photos qui se trouvent dans un catalogue&#xa0;: %1. Elles y manqueront. Voulez-vous les déplacer&#xa0;?</translation>
    </message>
    <message>
        <source>Photos saved under another name, because an older file already has theirs: %1.</source>
        <translation>Photos enregistrées sous un autre nom, car un fichier plus ancien porte déjà le leur&#xa0;: %1.</translation>
    </message>
    <message>
        <source>Photos saved under another name, because an older file already has theirs: %1. To replace those files, turn on &quot;Replace existing files&quot;.</source>
        <translation>Photos enregistrées sous un autre nom, car un fichier plus ancien porte déjà le leur&#xa0;: %1. Pour remplacer ces fichiers, activez «&#xa0;Remplacer les fichiers existants&#xa0;».</translation>
    </message>
    <message>
        <source>Complete: %1 of %2. Some files of these photos could not be created:</source>
        <translation>Terminé&#xa0;: %1 sur %2. Certains fichiers de ces photos n’ont pas pu être créés&#xa0;:</translation>
    </message>
    <message>
        <source>Batch %1 cancelled. Complete: %2.</source>
        <translation>Lot %1 annulé. Terminé&#xa0;: %2.</translation>
    </message>
    <message numerus="yes">
        <source>Batch %1 complete: %n items.</source>
        <translation>
            <numerusform>Lot %1 terminé&#xa0;: %n élément.</numerusform>
            <numerusform>Lot %1 terminé&#xa0;: %n éléments.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Batch %1 complete: %n items in %2.  %3 seconds per image.</source>
        <translation>
            <numerusform>Lot %1 terminé&#xa0;: %n élément en %2. %3 secondes par image.</numerusform>
            <numerusform>Lot %1 terminé&#xa0;: %n éléments en %2. %3 secondes par image.</numerusform>
        </translation>
    </message>
    <message>
        <source>Already there, and not copied again: %1.</source>
        <translation>Déjà présents et non recopiés&#xa0;: %1.</translation>
    </message>
    <message>
        <source>Folder: %1</source>
        <translation>Dossier&#xa0;: %1</translation>
    </message>
    <message>
        <source>h:mm:ss &apos;hours&apos;</source>
        <translation>h &apos;h&apos; mm &apos;min&apos; ss &apos;s&apos;</translation>
    </message>
    <message>
        <source>m:ss &apos;minutes&apos;</source>
        <translation>m &apos;min&apos; ss &apos;s&apos;</translation>
    </message>
    <message>
        <source>s.zzz &apos;seconds&apos;</source>
        <translation>s,zzz &apos;secondes&apos;</translation>
    </message>
</context>
<context>
    <name>BlackAndWhite</name>
    <message>
        <source>Black and White</source>
        <translation>Noir et blanc</translation>
    </message>
    <message>
        <source>Off</source>
        <translation>Désactivé</translation>
    </message>
    <message>
        <source>Neutral</source>
        <translation>Neutre</translation>
    </message>
    <message>
        <source>Yellow Filter</source>
        <translation>Filtre jaune</translation>
    </message>
    <message>
        <source>Red Filter</source>
        <translation>Filtre rouge</translation>
    </message>
    <message>
        <source>Green Filter</source>
        <translation>Filtre vert</translation>
    </message>
    <message>
        <source>Blue Filter</source>
        <translation>Filtre bleu</translation>
    </message>
    <message>
        <source>Negative</source>
        <translation>Négatif</translation>
    </message>
</context>
<context>
    <name>BookmarkCommand</name>
    <message>
        <source>New Favorite &apos;%1&apos;</source>
        <translation>Nouveau signet «&#xa0;%1&#xa0;»</translation>
    </message>
    <message>
        <source>Remove Favorite &apos;%1&apos;</source>
        <translation>Supprimer le signet «&#xa0;%1&#xa0;»</translation>
    </message>
</context>
<context>
    <name>BrowseItem</name>
    <message>
        <source>Unrated</source>
        <translation>Sans note</translation>
    </message>
    <message>
        <source>Rejected</source>
        <translation>Rejetée</translation>
    </message>
    <message>
        <source>Zero Stars</source>
        <translation>Zéro étoile</translation>
    </message>
    <message>
        <source>%1 Star</source>
        <translation>%1 étoile</translation>
    </message>
    <message>
        <source>%1 Stars</source>
        <translation>%1 étoiles</translation>
    </message>
    <message>
        <source>None</source>
        <translation>Aucun</translation>
    </message>
    <message>
        <source>Flag as Pick</source>
        <translation>Marquer comme retenue</translation>
    </message>
    <message>
        <source>Flag as Reject</source>
        <translation>Marquer comme rejetée</translation>
    </message>
    <message>
        <source>No Flag</source>
        <translation>Sans marqueur</translation>
    </message>
    <message>
        <source>Label: %1</source>
        <translation>Libellé&#xa0;: %1</translation>
    </message>
    <message>
        <source>Date: </source>
        <translation>Date&#xa0;: </translation>
    </message>
    <message>
        <source>Keywords:</source>
        <translation>Mots-clés&#xa0;:</translation>
    </message>
    <message>
        <source>Unknown</source>
        <translation>Inconnu</translation>
    </message>
    <message>
        <source>%1 %2 %3</source>
        <comment>month, day, year</comment>
        <translation>%2 %1 %3</translation>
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
        <translation>Navigateur de métadonnées</translation>
    </message>
    <message>
        <source>Link to Catalogs</source>
        <translation>Lier aux catalogues</translation>
    </message>
    <message>
        <source>Refine</source>
        <translation>Affiner</translation>
    </message>
    <message>
        <source>Limit Counts to Selected Catalog Folders</source>
        <translation>Ne compter que dans les dossiers de catalogue sélectionnés</translation>
    </message>
    <message>
        <source>Lock the Current Categories as a Filter</source>
        <translation>Verrouiller les catégories actuelles comme filtre</translation>
    </message>
    <message>
        <source> AND %1</source>
        <translation> ET %1</translation>
    </message>
    <message>
        <source>Remove %1</source>
        <translation>Supprimer %1</translation>
    </message>
</context>
<context>
    <name>BrushContextView</name>
    <message>
        <source>Color</source>
        <translation>Couleur</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>Taille</translation>
    </message>
    <message>
        <source>Intensity</source>
        <translation>Intensité</translation>
    </message>
    <message>
        <source>Show Strokes</source>
        <translation>Voir les traits</translation>
    </message>
    <message>
        <source>Normal Brush</source>
        <translation>Pinceau normal</translation>
    </message>
    <message>
        <source>Eraser Brush</source>
        <translation>Pinceau gomme</translation>
    </message>
    <message>
        <source>Display color for brush strokes.</source>
        <translation>Couleur d’affichage des coups de pinceau.</translation>
    </message>
</context>
<context>
    <name>BulkSettingsChangedCmd</name>
    <message>
        <source>One of the catalogs can&apos;t be written to. Its photos are unchanged.</source>
        <translation>Impossible d’écrire dans l’un des catalogues. Ses photos sont restées telles quelles.</translation>
    </message>
</context>
<context>
    <name>CBrushRegionItem</name>
    <message>
        <source>Erase</source>
        <translation>Effacer</translation>
    </message>
    <message>
        <source>Paint</source>
        <translation>Peindre</translation>
    </message>
</context>
<context>
    <name>CDateTimePropertyCell</name>
    <message>
        <source>&quot;%1&quot; can&apos;t be read as a date. Please enter it like this: %2</source>
        <translation>«&#xa0;%1&#xa0;» n’est pas une date lisible. Saisissez-la ainsi&#xa0;: %2</translation>
    </message>
    <message>
        <source>Date and Time are not set</source>
        <translation>La date et l’heure ne sont pas définies</translation>
    </message>
</context>
<context>
    <name>CEHandler</name>
    <message>
        <source>Disk full:</source>
        <translation>Disque plein&#xa0;:</translation>
    </message>
    <message>
        <source>Please free some disk space and click &quot;OK&quot;</source>
        <translation>Libérez de l’espace disque, puis cliquez sur «&#xa0;OK&#xa0;»</translation>
    </message>
    <message>
        <source>Disk Full</source>
        <translation>Disque plein</translation>
    </message>
</context>
<context>
    <name>CExifDialog</name>
    <message>
        <source>Metadata</source>
        <translation>Métadonnées</translation>
    </message>
</context>
<context>
    <name>CExifWidget</name>
    <message>
        <source>Metadata Updated</source>
        <translation>Métadonnées mises à jour</translation>
    </message>
</context>
<context>
    <name>CFileOpener</name>
    <message>
        <source>%1: The file doesn&apos;t exist.</source>
        <translation>%1&#xa0;: ce fichier n’existe pas.</translation>
    </message>
    <message>
        <source>%1: Glintmark can&apos;t read this type of photo.</source>
        <translation>%1&#xa0;: Glintmark ne lit pas ce type de photo.</translation>
    </message>
    <message>
        <source>%1: The file can&apos;t be read.</source>
        <translation>%1&#xa0;: le fichier ne peut pas être lu.</translation>
    </message>
    <message>
        <source>%1: A folder can&apos;t be opened together with other files.</source>
        <translation>%1&#xa0;: un dossier ne peut être ouvert que seul.</translation>
    </message>
</context>
<context>
    <name>CFloatingTool</name>
    <message>
        <source>Revert to default position</source>
        <translation>Revenir à la position par défaut</translation>
    </message>
</context>
<context>
    <name>CHudTitleBar</name>
    <message>
        <source>Close</source>
        <translation>Fermer</translation>
    </message>
</context>
<context>
    <name>CImageCountWidget</name>
    <message>
        <source>%1 image(s)</source>
        <translation>%1 image(s)</translation>
    </message>
    <message>
        <source>, %1 can&apos;t be read</source>
        <translation>, %1 illisible(s)</translation>
    </message>
</context>
<context>
    <name>CIptcDataManagerWidget</name>
    <message>
        <source>Metadata Set Manager</source>
        <translation>Gestionnaire de jeux de métadonnées</translation>
    </message>
    <message>
        <source>Add a new Set</source>
        <translation>Ajouter un jeu</translation>
    </message>
    <message>
        <source>Remove selected items</source>
        <translation>Supprimer les éléments sélectionnés</translation>
    </message>
</context>
<context>
    <name>CIptcDataModel</name>
    <message>
        <source>Metadata</source>
        <translation>Métadonnées</translation>
    </message>
</context>
<context>
    <name>CIptcDataSetController</name>
    <message>
        <source>Default</source>
        <translation>Par défaut</translation>
    </message>
    <message>
        <source>Small</source>
        <translation>Réduit</translation>
    </message>
</context>
<context>
    <name>CIptcDataSetModel</name>
    <message>
        <source>Metadata Sets</source>
        <translation>Jeux de métadonnées</translation>
    </message>
    <message>
        <source>add Iptc Data sets</source>
        <translation>ajouter des jeux de données IPTC</translation>
    </message>
    <message>
        <source>add Iptc Data set</source>
        <translation>ajouter un jeu de données IPTC</translation>
    </message>
    <message>
        <source>add IptcData to set</source>
        <translation>ajouter des données IPTC au jeu</translation>
    </message>
    <message>
        <source>move IptcData sets</source>
        <translation>déplacer des jeux de données IPTC</translation>
    </message>
    <message>
        <source>move IptcData set</source>
        <translation>déplacer un jeu de données IPTC</translation>
    </message>
    <message>
        <source>rename set</source>
        <translation>renommer le jeu</translation>
    </message>
    <message>
        <source>remove Iptc Data sets</source>
        <translation>supprimer des jeux de données IPTC</translation>
    </message>
</context>
<context>
    <name>CKeywordAddCmd</name>
    <message>
        <source>add keywords</source>
        <translation>ajouter des mots-clés</translation>
    </message>
    <message>
        <source>add keyword</source>
        <translation>ajouter un mot-clé</translation>
    </message>
</context>
<context>
    <name>CKeywordManager</name>
    <message>
        <source>Remove Keywords</source>
        <translation>Supprimer des mots-clés</translation>
    </message>
    <message>
        <source>Add Keywords</source>
        <translation>Ajouter des mots-clés</translation>
    </message>
</context>
<context>
    <name>CKeywordManagerWidget</name>
    <message>
        <source>Keyword Manager</source>
        <translation>Gestionnaire de mots-clés</translation>
    </message>
    <message>
        <source>Add Keyword</source>
        <translation>Ajouter un mot-clé</translation>
    </message>
    <message>
        <source>Add Child Keyword</source>
        <translation>Ajouter un mot-clé enfant</translation>
    </message>
    <message>
        <source>Delete Keyword</source>
        <translation>Supprimer le mot-clé</translation>
    </message>
    <message>
        <source>Add Set</source>
        <translation>Ajouter un jeu</translation>
    </message>
    <message>
        <source>Remove Set</source>
        <translation>Supprimer le jeu</translation>
    </message>
    <message>
        <source>Export...</source>
        <translation>Exporter...</translation>
    </message>
    <message>
        <source>Save Glintmark 2 Keywords</source>
        <translation>Enregistrer les mots-clés Glintmark 2</translation>
    </message>
    <message>
        <source>The keywords could not be exported: %1</source>
        <translation>Les mots-clés n’ont pas pu être exportés&#xa0;: %1</translation>
    </message>
    <message>
        <source>This is your own list, for keywords with a shortcut and for keyword sets. The keywords of your photos don&apos;t depend on it.</source>
        <translation>Ceci est votre propre liste, pour les mots-clés avec raccourci et les jeux de mots-clés. Les mots-clés de vos photos n’en dépendent pas.</translation>
    </message>
</context>
<context>
    <name>CKeywordModel</name>
    <message>
        <source>New Keyword</source>
        <translation>Nouveau mot-clé</translation>
    </message>
    <message>
        <source>The keyword &quot;%1&quot; already exists.</source>
        <translation>Il existe déjà un mot-clé «&#xa0;%1&#xa0;».</translation>
    </message>
    <message>
        <source>rename keyword</source>
        <translation>renommer le mot-clé</translation>
    </message>
    <message>
        <source>keyword private state</source>
        <translation>état privé du mot-clé</translation>
    </message>
    <message>
        <source>keyword shortcut</source>
        <translation>raccourci du mot-clé</translation>
    </message>
    <message>
        <source>Keywords</source>
        <translation>Mots-clés</translation>
    </message>
    <message>
        <source>Shortcut</source>
        <translation>Raccourci</translation>
    </message>
    <message>
        <source>Private</source>
        <translation>Privé</translation>
    </message>
    <message>
        <source>Sets</source>
        <translation>Jeux</translation>
    </message>
</context>
<context>
    <name>CKeywordMoveCmd</name>
    <message>
        <source>move keywords</source>
        <translation>déplacer des mots-clés</translation>
    </message>
    <message>
        <source>move keyword</source>
        <translation>déplacer un mot-clé</translation>
    </message>
</context>
<context>
    <name>CKeywordRemoveCmd</name>
    <message>
        <source>remove keywords</source>
        <translation>supprimer des mots-clés</translation>
    </message>
    <message>
        <source>remove keyword</source>
        <translation>supprimer un mot-clé</translation>
    </message>
</context>
<context>
    <name>CKeywordSetModel</name>
    <message>
        <source>add keyword sets</source>
        <translation>ajouter des jeux de mots-clés</translation>
    </message>
    <message>
        <source>add keyword set</source>
        <translation>ajouter un jeu de mots-clés</translation>
    </message>
    <message>
        <source>add keywords to set</source>
        <translation>ajouter des mots-clés au jeu</translation>
    </message>
    <message>
        <source>add keyword to set</source>
        <translation>ajouter un mot-clé au jeu</translation>
    </message>
    <message>
        <source>move keyword sets</source>
        <translation>déplacer des jeux de mots-clés</translation>
    </message>
    <message>
        <source>move keyword set</source>
        <translation>déplacer un jeu de mots-clés</translation>
    </message>
    <message>
        <source>rename set</source>
        <translation>renommer le jeu</translation>
    </message>
    <message>
        <source>Set shortcut</source>
        <translation>Définir le raccourci</translation>
    </message>
    <message>
        <source>remove keyword sets</source>
        <translation>supprimer des jeux de mots-clés</translation>
    </message>
    <message>
        <source>Sets/Keywords</source>
        <translation>Jeux/Mots-clés</translation>
    </message>
    <message>
        <source>Shortcut</source>
        <translation>Raccourci</translation>
    </message>
</context>
<context>
    <name>CKeywordSetsWidget</name>
    <message>
        <source>Manage...</source>
        <translation>Gérer...</translation>
    </message>
    <message>
        <source>For keywords that you often need: a click on one gives it to the selected photos. To make a set of them, click Manage...</source>
        <translation>Pour les mots-clés dont vous avez souvent besoin&#xa0;: un clic les attribue aux photos sélectionnées. Pour en faire un jeu, cliquez sur «&#xa0;Gérer...&#xa0;».</translation>
    </message>
</context>
<context>
    <name>CKeywordsController</name>
    <message>
        <source>there are no keywords in it</source>
        <translation>il ne contient aucun mot-clé</translation>
    </message>
    <message>
        <source>nested too deeply</source>
        <translation>imbrication trop profonde</translation>
    </message>
</context>
<context>
    <name>CLManager</name>
    <message>
        <source>No OpenCL platforms available</source>
        <translation>Aucune plate-forme OpenCL disponible</translation>
    </message>
    <message>
        <source>Could not locate any OpenCL devices</source>
        <translation>Aucun périphérique OpenCL trouvé</translation>
    </message>
</context>
<context>
    <name>CLSettingsWidget</name>
    <message>
        <source>Use OpenCL</source>
        <translation>Utiliser OpenCL</translation>
    </message>
    <message>
        <source>Hardware Acceleration</source>
        <translation>Accélération matérielle</translation>
    </message>
    <message>
        <source>Use OpenCL to access graphics card computing resources (GPU).  Often this boosts the application&apos;s processing speed.  If you have a compatible graphics card installed, it is displayed below.&lt;br&gt;&lt;br&gt;&lt;b&gt;Important:&lt;/b&gt; You must install the latest driver for your graphics card from the manufacturer&apos;s website to use OpenCL.</source>
        <translation>Utilisez OpenCL pour exploiter les ressources de calcul de la carte graphique (GPU). L’application est alors souvent plus rapide. Si une carte graphique compatible est installée, elle est affichée ci-dessous.&lt;br&gt;&lt;br&gt;&lt;b&gt;Important&#xa0;:&lt;/b&gt; pour utiliser OpenCL, vous devez installer le dernier pilote de votre carte graphique depuis le site Web du fabricant.</translation>
    </message>
    <message>
        <source>OpenCL is disabled because no supported GPUs were detected.  Verify that the proper drivers are installed.</source>
        <translation>OpenCL est désactivé car aucun GPU pris en charge n’a été détecté. Vérifiez que les bons pilotes sont installés.</translation>
    </message>
    <message>
        <source>Platform</source>
        <translation>Plate-forme</translation>
    </message>
    <message>
        <source>Graphics Cards</source>
        <translation>Cartes graphiques</translation>
    </message>
    <message>
        <source>Minimum - for fast CPUs with low-end GPUs</source>
        <translation>Minimum - pour CPU rapides et GPU d’entrée de gamme</translation>
    </message>
    <message>
        <source>Low - for systems with lower processing capabilities</source>
        <translation>Faible - pour systèmes de puissance réduite</translation>
    </message>
    <message>
        <source>Standard - for average systems</source>
        <translation>Standard - pour systèmes moyens</translation>
    </message>
    <message>
        <source>High - for high-performance systems</source>
        <translation>Élevée - pour systèmes très performants</translation>
    </message>
    <message>
        <source>OpenCL Utilization:</source>
        <translation>Utilisation d’OpenCL&#xa0;:</translation>
    </message>
    <message>
        <source>Speed test</source>
        <translation>Test de vitesse</translation>
    </message>
    <message>
        <source>You can find the best OpenCL Utilization setting for your system by running a speed test. To run the test, choose the setting you want, restart the application, and select a batch of 20-30 typical RAW images. In the Standard View, run one of the output options and make note of the processing time that displays above the Glintmark 2 toolbar when the processing is complete. Run the test with different OpenCL Utilization settings, including turning OpenCL off, and compare the results for the fastest time.</source>
        <translation>Un test de vitesse vous permet de trouver le meilleur réglage d’utilisation d’OpenCL pour votre système. Pour l’exécuter, choisissez le réglage voulu, redémarrez l’application et sélectionnez un lot de 20 à 30 images RAW typiques. Dans l’affichage Standard, lancez l’une des options de sortie et notez le temps de traitement affiché au-dessus de la barre d’outils de Glintmark 2 une fois le traitement terminé. Répétez le test avec différents réglages d’utilisation d’OpenCL, y compris en désactivant OpenCL, et comparez les résultats pour trouver le plus rapide.</translation>
    </message>
    <message>
        <source>Restart the application to apply the changes.</source>
        <translation>Redémarrez l’application pour appliquer les modifications.</translation>
    </message>
    <message>
        <source>OpenCL is unavailable because no compatible graphics cards were detected.</source>
        <translation>OpenCL n’est pas disponible car aucune carte graphique compatible n’a été détectée.</translation>
    </message>
</context>
<context>
    <name>CLabelControlPropertyCell</name>
    <message>
        <source>Label: </source>
        <translation>Libellé&#xa0;: </translation>
    </message>
    <message>
        <source>None</source>
        <translation>Aucun</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rouge</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Jaune</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Vert</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Bleu</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Violet</translation>
    </message>
</context>
<context>
    <name>CMetadataWidget</name>
    <message>
        <source>Metadata Set</source>
        <translation>Jeu de métadonnées</translation>
    </message>
    <message>
        <source>Manage...</source>
        <translation>Gérer...</translation>
    </message>
    <message>
        <source>These fields are for %1 only, keywords for all selected photos. To copy fields to the others, choose &quot;Copy Selective Image Settings&quot;, check only these fields in &quot;Main Layer: Advanced&quot; &gt; &quot;IPTC&quot;, then paste.</source>
        <translation>Ces champs ne concernent que %1, les mots-clés toutes les photos sélectionnées. Pour copier des champs vers les autres, choisissez «&#xa0;Copier une sélection de réglages&#xa0;», cochez seulement ces champs dans «&#xa0;Calque principal&#xa0;: avancé&#xa0;» &gt; «&#xa0;IPTC&#xa0;», puis collez.</translation>
    </message>
</context>
<context>
    <name>CPositionGrid</name>
    <message>
        <source>Position Grid</source>
        <translation>Grille de position</translation>
    </message>
    <message>
        <source>The Position Grid widget lets you choose one of nine positions.</source>
        <translation>La grille de position permet de choisir l’une des neuf positions.</translation>
    </message>
    <message>
        <source>Top left</source>
        <translation>En haut à gauche</translation>
    </message>
    <message>
        <source>Top</source>
        <translation>Haut</translation>
    </message>
    <message>
        <source>Top right</source>
        <translation>En haut à droite</translation>
    </message>
    <message>
        <source>Left</source>
        <translation>Gauche</translation>
    </message>
    <message>
        <source>Center</source>
        <translation>Centre</translation>
    </message>
    <message>
        <source>Right</source>
        <translation>Droite</translation>
    </message>
    <message>
        <source>Bottom left</source>
        <translation>En bas à gauche</translation>
    </message>
    <message>
        <source>Bottom</source>
        <translation>Bas</translation>
    </message>
    <message>
        <source>Bottom right</source>
        <translation>En bas à droite</translation>
    </message>
</context>
<context>
    <name>CPresetRemoveCmd</name>
    <message>
        <source>remove preset</source>
        <translation>supprimer un préréglage</translation>
    </message>
    <message>
        <source>remove presets</source>
        <translation>supprimer des préréglages</translation>
    </message>
</context>
<context>
    <name>CPresetsController</name>
    <message>
        <source>Please type a name.</source>
        <translation>Saisissez un nom.</translation>
    </message>
    <message>
        <source>A name can&apos;t begin with a dot or contain any of these characters: %1</source>
        <translation>Un nom ne peut ni commencer par un point ni contenir l’un de ces caractères&#xa0;: %1</translation>
    </message>
    <message>
        <source>This name is too long.</source>
        <translation>Ce nom est trop long.</translation>
    </message>
    <message>
        <source>&quot;%1&quot; already exists.</source>
        <translation>«&#xa0;%1&#xa0;» existe déjà.</translation>
    </message>
    <message>
        <source>Untitled Folder</source>
        <translation>Dossier sans titre</translation>
    </message>
    <message>
        <source>Untitled</source>
        <translation>Sans titre</translation>
    </message>
</context>
<context>
    <name>CPresetsDataModel</name>
    <message>
        <source>&quot;%1&quot; can&apos;t be renamed.</source>
        <translation>«&#xa0;%1&#xa0;» ne peut pas être renommé.</translation>
    </message>
    <message>
        <source>Show</source>
        <translation>Afficher</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Nom</translation>
    </message>
    <message>
        <source>Show in My Favorites presets Menu</source>
        <translation>Afficher dans le menu de préréglages Mes favoris</translation>
    </message>
    <message>
        <source>To make a preset, edit a photo. Then click + in the Presets panel.</source>
        <translation>Pour créer un préréglage, modifiez une photo. Cliquez ensuite sur + dans le panneau Préréglages.</translation>
    </message>
</context>
<context>
    <name>CPresetsMoveCmd</name>
    <message>
        <source>move preset</source>
        <translation>déplacer un préréglage</translation>
    </message>
    <message>
        <source>move presets</source>
        <translation>déplacer des préréglages</translation>
    </message>
</context>
<context>
    <name>CPresetsWidget</name>
    <message>
        <source>My Favorites</source>
        <translation>Mes favoris</translation>
    </message>
    <message>
        <source>Add Preset</source>
        <translation>Ajouter un préréglage</translation>
    </message>
    <message>
        <source>Add Folder</source>
        <translation>Ajouter un dossier</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>Supprimer</translation>
    </message>
    <message>
        <source>View preset settings</source>
        <translation>Voir les réglages du préréglage</translation>
    </message>
    <message>
        <source>Allows you to delete and organize presets by creating folders.</source>
        <translation>Permet de supprimer des préréglages et de les organiser en dossiers.</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Terminé</translation>
    </message>
    <message>
        <source>Manage</source>
        <translation>Gérer</translation>
    </message>
    <message>
        <source>Untitled</source>
        <translation>Sans titre</translation>
    </message>
    <message>
        <source>The preset could not be saved.</source>
        <translation>Le préréglage n’a pas pu être enregistré.</translation>
    </message>
</context>
<context>
    <name>CRGBStatusWidget</name>
    <message>
        <source>Color under the pointer. Click to choose how it is shown.</source>
        <translation>Couleur sous le pointeur. Cliquez pour choisir son affichage.</translation>
    </message>
    <message>
        <source>Display Format</source>
        <translation>Format d’affichage</translation>
    </message>
    <message>
        <source>8-bit</source>
        <translation>8 bits</translation>
    </message>
    <message>
        <source>16-bit</source>
        <translation>16 bits</translation>
    </message>
    <message>
        <source>Percent</source>
        <translation>Pourcentage</translation>
    </message>
    <message>
        <source>Sample Size</source>
        <translation>Taille d’échantillon</translation>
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
        <translation>Linéaire (1,0)</translation>
    </message>
    <message>
        <source>sRGB (~2.2)</source>
        <translation>sRGB (~2,2)</translation>
    </message>
    <message>
        <source>Source</source>
        <translation>Source</translation>
    </message>
    <message>
        <source>Camera Space</source>
        <translation>Espace de l’appareil</translation>
    </message>
    <message>
        <source>Working Space</source>
        <translation>Espace de travail</translation>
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
        <translation>Attribuer %1 étoile(s)</translation>
    </message>
</context>
<context>
    <name>CRegionDataModel</name>
    <message>
        <source>Name</source>
        <translation>Nom</translation>
    </message>
</context>
<context>
    <name>CRegionManager</name>
    <message>
        <source>Main Layer</source>
        <translation>Calque principal</translation>
    </message>
    <message>
        <source>Move layer</source>
        <translation>Déplacer le calque</translation>
    </message>
    <message>
        <source>Move region</source>
        <translation>Déplacer la zone</translation>
    </message>
    <message>
        <source>Too Many Layers</source>
        <translation>Trop de calques</translation>
    </message>
    <message>
        <source>You&apos;ve reached the maximum number of layers allowed.</source>
        <translation>Vous avez atteint le nombre maximal de calques autorisé.</translation>
    </message>
    <message>
        <source>New Layer: %1</source>
        <translation>Nouveau calque&#xa0;: %1</translation>
    </message>
    <message>
        <source>Layer added: %1</source>
        <translation>Calque ajouté&#xa0;: %1</translation>
    </message>
    <message>
        <source> Copy</source>
        <translation> Copie</translation>
    </message>
    <message>
        <source>Duplicate %1</source>
        <translation>Dupliquer %1</translation>
    </message>
    <message>
        <source>Delete Layer: %1</source>
        <translation>Supprimer le calque&#xa0;: %1</translation>
    </message>
    <message>
        <source>Delete Region: %1</source>
        <translation>Supprimer la zone&#xa0;: %1</translation>
    </message>
    <message>
        <source>Invert Layer: %1</source>
        <translation>Inverser le calque&#xa0;: %1</translation>
    </message>
    <message>
        <source>Change Layer Name: %1</source>
        <translation>Renommer le calque&#xa0;: %1</translation>
    </message>
    <message>
        <source>Enable Layer: %1</source>
        <translation>Activer le calque&#xa0;: %1</translation>
    </message>
    <message>
        <source>Disable Layer: %1</source>
        <translation>Désactiver le calque&#xa0;: %1</translation>
    </message>
    <message>
        <source>Change Region Name: %1</source>
        <translation>Renommer la zone&#xa0;: %1</translation>
    </message>
    <message>
        <source>Enable Region: %1</source>
        <translation>Activer la zone&#xa0;: %1</translation>
    </message>
    <message>
        <source>Disable Region: %1</source>
        <translation>Désactiver la zone&#xa0;: %1</translation>
    </message>
    <message>
        <source>Select Layer: %1</source>
        <translation>Sélectionner le calque&#xa0;: %1</translation>
    </message>
</context>
<context>
    <name>CRegionManagerView</name>
    <message>
        <source>Layers</source>
        <translation>Calques</translation>
    </message>
    <message>
        <source>Add Adjust or Heal/Clone layer to start.</source>
        <translation>Pour commencer, ajoutez un calque Ajuster ou Corriger/Cloner.</translation>
    </message>
    <message>
        <source>Add Layer</source>
        <translation>Ajouter un calque</translation>
    </message>
    <message>
        <source>Adjust</source>
        <translation>Ajuster</translation>
    </message>
    <message>
        <source>Add Heal/Clone Layer</source>
        <translation>Ajouter un calque Corriger/Cloner</translation>
    </message>
    <message>
        <source>Heal/Clone</source>
        <translation>Corriger/Cloner</translation>
    </message>
    <message>
        <source>Duplicate</source>
        <translation>Dupliquer</translation>
    </message>
    <message>
        <source>Invert Layer</source>
        <translation>Inverser le calque</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>Supprimer</translation>
    </message>
    <message>
        <source>Pan</source>
        <translation>Main</translation>
    </message>
    <message>
        <source>Circle</source>
        <translation>Cercle</translation>
    </message>
    <message>
        <source>Polygon</source>
        <translation>Polygone</translation>
    </message>
    <message>
        <source>Curve</source>
        <translation>Courbe</translation>
    </message>
    <message>
        <source>Brush</source>
        <translation>Pinceau</translation>
    </message>
    <message>
        <source>To adjust the photo, choose another layer.</source>
        <translation>Pour régler la photo, choisissez un autre calque.</translation>
    </message>
</context>
<context>
    <name>CSelectiveColorWidget</name>
    <message>
        <source>Choose the color to change</source>
        <translation>Choisir la couleur à modifier</translation>
    </message>
    <message>
        <source>Pick the color to change from the photo</source>
        <translation>Prélever sur la photo la couleur à modifier</translation>
    </message>
    <message>
        <source>Hue</source>
        <translation>Teinte</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>Saturation</translation>
    </message>
    <message>
        <source>Luminance</source>
        <translation>Luminance</translation>
    </message>
    <message>
        <source>Range</source>
        <translation>Plage</translation>
    </message>
    <message>
        <source>Distance</source>
        <translation>Distance</translation>
    </message>
    <message>
        <source>Sat. Falloff</source>
        <translation>Attén. sat.</translation>
    </message>
    <message>
        <source>Val. Falloff</source>
        <translation>Attén. val.</translation>
    </message>
    <message>
        <source>Show Mask</source>
        <translation>Voir le masque</translation>
    </message>
    <message>
        <source>Reds</source>
        <translation>Rouges</translation>
    </message>
    <message>
        <source>Yellows</source>
        <translation>Jaunes</translation>
    </message>
    <message>
        <source>Greens</source>
        <translation>Verts</translation>
    </message>
    <message>
        <source>Cyans</source>
        <translation>Cyans</translation>
    </message>
    <message>
        <source>Blues</source>
        <translation>Bleus</translation>
    </message>
    <message>
        <source>Magentas</source>
        <translation>Magentas</translation>
    </message>
    <message>
        <source>Custom Color %1</source>
        <translation>Couleur personnalisée %1</translation>
    </message>
</context>
<context>
    <name>CSettingsHistoryModel</name>
    <message>
        <source>Initial Settings</source>
        <translation>Réglages initiaux</translation>
    </message>
</context>
<context>
    <name>CSettingsHistoryWidget</name>
    <message>
        <source>History</source>
        <translation>Historique</translation>
    </message>
    <message>
        <source>Revert History</source>
        <translation>Revenir dans l’historique</translation>
    </message>
</context>
<context>
    <name>CSettingsLayersWidget</name>
    <message>
        <source>Adjustment Layers</source>
        <translation>Calques d’ajustement</translation>
    </message>
</context>
<context>
    <name>CSettingsTreeController</name>
    <message>
        <source>Channel Curves</source>
        <translation>Courbes des couches</translation>
    </message>
    <message>
        <source>Curve adjustment for RGB, Red, Green, and Blue</source>
        <translation>Réglage des courbes RVB, rouge, vert et bleu</translation>
    </message>
    <message>
        <source>Curve Points</source>
        <translation>Points de courbe</translation>
    </message>
    <message>
        <source>Heal/Clone</source>
        <translation>Corriger/Cloner</translation>
    </message>
    <message>
        <source>All</source>
        <translation>Tous</translation>
    </message>
    <message>
        <source>Current</source>
        <translation>Actuel</translation>
    </message>
    <message>
        <source>None</source>
        <translation>Aucun</translation>
    </message>
    <message>
        <source>On</source>
        <translation>Activé</translation>
    </message>
    <message>
        <source>Off</source>
        <translation>Désactivé</translation>
    </message>
</context>
<context>
    <name>CSettingsTreeDialog</name>
    <message>
        <source>All</source>
        <translation>Tous</translation>
    </message>
    <message>
        <source>None</source>
        <translation>Aucun</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Réinitialiser</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuler</translation>
    </message>
    <message>
        <source>Save Preset</source>
        <translation>Enreg. préréglage</translation>
    </message>
    <message>
        <source>Select Settings</source>
        <translation>Sélectionner les réglages</translation>
    </message>
    <message>
        <source>Name:</source>
        <translation>Nom&#xa0;:</translation>
    </message>
    <message>
        <source>Main Layer: Basic</source>
        <translation>Calque principal&#xa0;: de base</translation>
    </message>
    <message>
        <source>Main Layer: Advanced</source>
        <translation>Calque principal&#xa0;: avancé</translation>
    </message>
    <message>
        <source>Select all Settings</source>
        <translation>Sélectionner tous les réglages</translation>
    </message>
    <message>
        <source>Select no Settings</source>
        <translation>Ne sélectionner aucun réglage</translation>
    </message>
    <message>
        <source>View Preset</source>
        <translation>Voir le préréglage</translation>
    </message>
    <message>
        <source>Copy Set</source>
        <translation>Jeu de copie</translation>
    </message>
    <message>
        <source>A name can&apos;t be empty, begin with a dot, or contain any of these characters: %1</source>
        <translation>Un nom ne peut ni être vide, ni commencer par un point, ni contenir l’un de ces caractères&#xa0;: %1</translation>
    </message>
</context>
<context>
    <name>CSettingsTreeModel</name>
    <message>
        <source>Value</source>
        <translation>Valeur</translation>
    </message>
    <message>
        <source>Setting</source>
        <translation>Réglage</translation>
    </message>
</context>
<context>
    <name>CShapeRegionItem</name>
    <message>
        <source>Move Point</source>
        <translation>Déplacer le point</translation>
    </message>
    <message>
        <source>Add Point</source>
        <translation>Ajouter un point</translation>
    </message>
    <message>
        <source>Move Clone Source</source>
        <translation>Déplacer la source du clonage</translation>
    </message>
    <message>
        <source>Move Region</source>
        <translation>Déplacer la zone</translation>
    </message>
    <message>
        <source>Resize Feather</source>
        <translation>Modifier le contour progressif</translation>
    </message>
    <message>
        <source>Delete Point</source>
        <translation>Supprimer le point</translation>
    </message>
</context>
<context>
    <name>CShortcutWidget</name>
    <message>
        <source>Accept</source>
        <translation>Accepter</translation>
    </message>
    <message>
        <source>No shortcut</source>
        <translation>Aucun raccourci</translation>
    </message>
</context>
<context>
    <name>CSimpleSearchWidget</name>
    <message>
        <source>Search</source>
        <translation>Rechercher</translation>
    </message>
    <message>
        <source>Finds photos in all catalogs by name, keyword, place or camera</source>
        <translation>Trouve des photos dans tous les catalogues par nom, mot-clé, lieu ou appareil</translation>
    </message>
    <message>
        <source>End the search</source>
        <translation>Terminer la recherche</translation>
    </message>
</context>
<context>
    <name>CSlideshowController</name>
    <message>
        <source>Glintmark 2 Slideshow</source>
        <translation>Diaporama Glintmark 2</translation>
    </message>
</context>
<context>
    <name>CSlideshowSettings</name>
    <message>
        <source>Slideshow</source>
        <translation>Diaporama</translation>
    </message>
</context>
<context>
    <name>CSlideshowSettingsView</name>
    <message>
        <source>Playback</source>
        <translation>Lecture</translation>
    </message>
    <message>
        <source>Layout</source>
        <translation>Mise en page</translation>
    </message>
    <message>
        <source>Title</source>
        <translation>Titre</translation>
    </message>
    <message>
        <source>EXIF</source>
        <translation>EXIF</translation>
    </message>
    <message>
        <source>Color Well. Select an adjustment color.</source>
        <translation>Sélecteur de couleur. Choisissez une couleur de réglage.</translation>
    </message>
    <message>
        <source>The Color Well lets you choose an adjustment color.</source>
        <translation>Le sélecteur de couleur permet de choisir une couleur de réglage.</translation>
    </message>
    <message>
        <source>Font</source>
        <translation>Police</translation>
    </message>
    <message>
        <source>Auto Advance</source>
        <translation>Avance auto</translation>
    </message>
    <message>
        <source>Duration</source>
        <translation>Durée</translation>
    </message>
    <message>
        <source>Frame</source>
        <translation>Cadre</translation>
    </message>
    <message>
        <source>Width</source>
        <translation>Largeur</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>Hauteur</translation>
    </message>
    <message>
        <source>Background</source>
        <translation>Arrière-plan</translation>
    </message>
    <message>
        <source>Left</source>
        <translation>Gauche</translation>
    </message>
    <message>
        <source>Right</source>
        <translation>Droite</translation>
    </message>
    <message>
        <source>Top</source>
        <translation>Haut</translation>
    </message>
    <message>
        <source>Bottom</source>
        <translation>Bas</translation>
    </message>
    <message>
        <source>Show Guides</source>
        <translation>Voir les repères</translation>
    </message>
    <message>
        <source>Inset</source>
        <translation>Incrusté</translation>
    </message>
    <message>
        <source>Position</source>
        <translation>Position</translation>
    </message>
    <message>
        <source>Add metadata fields</source>
        <translation>Ajouter des champs de métadonnées</translation>
    </message>
    <message>
        <source>Remove the selected fields</source>
        <translation>Supprimer les champs sélectionnés</translation>
    </message>
    <message>
        <source>Full Screen</source>
        <translation>Plein écran</translation>
    </message>
    <message>
        <source>Play</source>
        <translation>Lire</translation>
    </message>
    <message>
        <source>Stop</source>
        <translation>Arrêter</translation>
    </message>
</context>
<context>
    <name>CTagControlPropertyCell</name>
    <message>
        <source>Clear Flag</source>
        <translation>Retirer le marqueur</translation>
    </message>
    <message>
        <source>Flag as Pick</source>
        <translation>Marquer comme retenue</translation>
    </message>
    <message>
        <source>Flag as Reject</source>
        <translation>Marquer comme rejetée</translation>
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
        <translation>Réglages d’importation et de cache</translation>
    </message>
    <message>
        <source>Create Previews during Importing and File System Browsing</source>
        <translation>Créer les aperçus lors de l’importation et de la navigation dans les fichiers</translation>
    </message>
    <message>
        <source>&lt;b&gt;Notice:&lt;/b&gt; Some RAW files from Panasonic cameras and some TIFF files may not contain an embedded thumbnail or preview. If you disable Previews, &lt;u&gt;no thumbnails&lt;/u&gt; will display for these images.</source>
        <translation>&lt;b&gt;Remarque&#xa0;:&lt;/b&gt; certains fichiers RAW d’appareils Panasonic et certains fichiers TIFF peuvent ne contenir ni vignette ni aperçu incorporé. Si vous désactivez les aperçus, &lt;u&gt;aucune vignette&lt;/u&gt; ne s’affichera pour ces images.</translation>
    </message>
    <message>
        <source>Uncheck to turn off the automatic generation of thumbnails and previews when you import and scan files. 
Note: When this setting is unchecked, you might not be able to view off-line files.</source>
        <translation>Décochez pour désactiver la création automatique des vignettes et des aperçus lors de l’importation et de l’analyse de fichiers. 
Remarque&#xa0;: si cette option est décochée, vous ne pourrez peut-être pas voir les fichiers hors ligne.</translation>
    </message>
    <message>
        <source>Check Cache Size every</source>
        <translation>Vérifier la taille du cache toutes les</translation>
    </message>
    <message>
        <source>sessions</source>
        <translation>sessions</translation>
    </message>
    <message>
        <source>How often do you want Glintmark 2 to check and reset the cache size?</source>
        <translation>À quelle fréquence Glintmark 2 doit-il vérifier et réinitialiser la taille du cache&#xa0;?</translation>
    </message>
    <message>
        <source>Days</source>
        <translation>jours</translation>
    </message>
    <message>
        <source>Weeks</source>
        <translation>semaines</translation>
    </message>
    <message>
        <source>Months</source>
        <translation>mois</translation>
    </message>
    <message>
        <source>Remove cached items not viewed in the last</source>
        <translation>Supprimer du cache les éléments non vus depuis</translation>
    </message>
    <message>
        <source>When checking the cache size, always remove items older than this.  (Set to zero to disable.)</source>
        <translation>Lors de la vérification du cache, toujours supprimer les éléments plus anciens. (Zéro pour désactiver.)</translation>
    </message>
    <message>
        <source>Target Cache Size</source>
        <translation>Taille cible du cache</translation>
    </message>
    <message>
        <source>MB</source>
        <translation>Mo</translation>
    </message>
    <message>
        <source>Keep the cache size below this amount. (Set to zero to empty the cache.)</source>
        <translation>Maintenir la taille du cache en dessous de cette valeur. (Zéro pour vider le cache.)</translation>
    </message>
    <message>
        <source>Current cache size: %1 MB with %2 MB available</source>
        <translation>Taille actuelle du cache&#xa0;: %1 Mo, %2 Mo disponibles</translation>
    </message>
</context>
<context>
    <name>CameraProfilingWidget</name>
    <message>
        <source>Enable Equalizer</source>
        <translation>Activer l’égaliseur</translation>
    </message>
    <message>
        <source>RAW Exp.</source>
        <translation>Expo. RAW</translation>
    </message>
    <message>
        <source>Generated Profiles</source>
        <translation>Profils générés</translation>
    </message>
    <message>
        <source>Disable Equalizer</source>
        <translation>Désactiver l’égaliseur</translation>
    </message>
    <message>
        <source>RAW Exposure</source>
        <translation>Exposition RAW</translation>
    </message>
    <message>
        <source>Enable Input Profile</source>
        <translation>Activer le profil d’entrée</translation>
    </message>
    <message>
        <source>Disable Input Profile</source>
        <translation>Désactiver le profil d’entrée</translation>
    </message>
    <message>
        <source>Input Profile</source>
        <translation>Profil d’entrée</translation>
    </message>
    <message>
        <source>Input Profile: %1</source>
        <translation>Profil d’entrée&#xa0;: %1</translation>
    </message>
    <message>
        <source>Color Chart</source>
        <translation>Mire de couleurs</translation>
    </message>
    <message>
        <source>The color chart in the photo</source>
        <translation>La mire de couleurs sur la photo</translation>
    </message>
    <message>
        <source>Create Profile</source>
        <translation>Créer un profil</translation>
    </message>
    <message>
        <source>Save Profile Image</source>
        <translation>Enregistrer l’image</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuler</translation>
    </message>
    <message>
        <source>Camera Profiling</source>
        <translation>Profils d’appareil</translation>
    </message>
    <message>
        <source>Measuring...</source>
        <translation>Mesure en cours...</translation>
    </message>
    <message>
        <source>Saved to: %1</source>
        <translation>Enregistré dans&#xa0;: %1</translation>
    </message>
</context>
<context>
    <name>CaptionEditDialog</name>
    <message>
        <source>Caption</source>
        <translation>Légende</translation>
    </message>
    <message>
        <source>Enter a caption</source>
        <translation>Saisissez une légende</translation>
    </message>
</context>
<context>
    <name>CatalogCommand</name>
    <message>
        <source>%1 belongs to a catalog. Move it in the Catalogs panel instead.</source>
        <translation>%1 appartient à un catalogue. Effectuez le déplacement dans le panneau Catalogues.</translation>
    </message>
    <message>
        <source>%1 is also in the catalog &quot;%2&quot;, which would lose it. Rename or move the whole folder in &quot;File System&quot; instead: both catalogs follow.</source>
        <translation>%1 se trouve aussi dans le catalogue «&#xa0;%2&#xa0;», qui perdrait la photo. Renommez ou déplacez plutôt le dossier entier dans «&#xa0;Système de fichiers&#xa0;»&#xa0;: les deux catalogues suivront.</translation>
    </message>
    <message>
        <source>Error Deleting files</source>
        <translation>Erreur lors de la suppression des fichiers</translation>
    </message>
    <message>
        <source>Error undoing the deletion of files</source>
        <translation>Erreur lors de l’annulation de la suppression des fichiers</translation>
    </message>
    <message>
        <source>These stay, as a program uses them, their name is taken or can&apos;t be read, or the other disk can&apos;t take them:</source>
        <translation>Ceci reste sur place, car un programme l’utilise, le nom est déjà pris ou illisible, ou l’autre disque ne peut pas l’accueillir&#xa0;:</translation>
    </message>
</context>
<context>
    <name>CatalogPathRemapDialog</name>
    <message>
        <source>Set Movable Catalog Paths</source>
        <translation>Définir les chemins mobiles du catalogue</translation>
    </message>
    <message>
        <source>Add</source>
        <translation>Ajouter</translation>
    </message>
    <message>
        <source>Add descriptive text to identify the images stored here.</source>
        <translation>Ajoutez une description pour identifier les images stockées ici.</translation>
    </message>
    <message>
        <source>Set...</source>
        <translation>Définir...</translation>
    </message>
    <message>
        <source>Browse</source>
        <translation>Parcourir</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Effacer</translation>
    </message>
    <message>
        <source>Clear Local Path; use Catalog Path instead</source>
        <translation>Effacer le chemin local et utiliser celui du catalogue</translation>
    </message>
    <message>
        <source>(No Note Set)</source>
        <translation>(aucune note)</translation>
    </message>
    <message>
        <source>Add Note</source>
        <translation>Ajouter une note</translation>
    </message>
    <message>
        <source>Edit Note</source>
        <translation>Modifier la note</translation>
    </message>
    <message>
        <source>Catalog</source>
        <translation>Catalogue</translation>
    </message>
    <message>
        <source>Local</source>
        <translation>Local</translation>
    </message>
    <message>
        <source>Edit Description</source>
        <translation>Modifier la description</translation>
    </message>
    <message>
        <source>Enter a description for this path.</source>
        <translation>Saisissez une description pour ce chemin.</translation>
    </message>
    <message>
        <source>Select a local directory</source>
        <translation>Sélectionner un dossier local</translation>
    </message>
    <message>
        <source>The catalog can&apos;t be changed.</source>
        <translation>Le catalogue ne peut pas être modifié.</translation>
    </message>
    <message>
        <source>This folder is inside the catalog and moves with it: %1</source>
        <translation>Ce dossier se trouve dans le catalogue et le suit partout&#xa0;: %1</translation>
    </message>
    <message>
        <source>The movable paths were saved in the catalog, but this computer&apos;s folders could not be saved.</source>
        <translation>Le catalogue connaît ses chemins mobiles, mais les dossiers de cet ordinateur n’ont pas pu être enregistrés.</translation>
    </message>
    <message>
        <source>Missing: %1</source>
        <translation>Manquant&#xa0;: %1</translation>
    </message>
    <message>
        <source>Another Folder...</source>
        <translation>Autre dossier...</translation>
    </message>
    <message>
        <source>Where is &quot;%1&quot; now?</source>
        <translation>Où se trouve «&#xa0;%1&#xa0;» maintenant&#xa0;?</translation>
    </message>
    <message>
        <source>&lt;center&gt;&lt;b&gt;No Movable Catalog Paths Set&lt;/b&gt;&lt;/center&gt;
&lt;p&gt;A Movable Catalog Path tells the catalog where a folder is now: after it was renamed or moved, or on another computer.&lt;/p&gt;
&lt;p&gt;Click the &apos;Add&apos; button, and choose the missing folder.&lt;/p&gt;</source>
        <translation>&lt;center&gt;&lt;b&gt;Aucun chemin mobile de catalogue défini&lt;/b&gt;&lt;/center&gt;
&lt;p&gt;Un chemin mobile indique au catalogue où se trouve maintenant un dossier&#xa0;: après un changement de nom ou d’emplacement, ou sur un autre ordinateur.&lt;/p&gt;
&lt;p&gt;Cliquez sur le bouton «&#xa0;Ajouter&#xa0;», puis choisissez le dossier manquant.&lt;/p&gt;</translation>
    </message>
</context>
<context>
    <name>CatalogsDWidget</name>
    <message>
        <source>Catalogs</source>
        <translation>Catalogues</translation>
    </message>
</context>
<context>
    <name>CheckControl</name>
    <message>
        <source>%1: On</source>
        <translation>%1&#xa0;: activé</translation>
    </message>
    <message>
        <source>%1: Off</source>
        <translation>%1&#xa0;: désactivé</translation>
    </message>
</context>
<context>
    <name>CheckForUpdate</name>
    <message>
        <source>No update server is set up for this copy of Glintmark 2.</source>
        <translation>Aucun serveur de mises à jour n’est configuré pour cette copie de Glintmark 2.</translation>
    </message>
    <message>
        <source>Connecting to the server. Please wait...</source>
        <translation>Connexion au serveur. Veuillez patienter...</translation>
    </message>
    <message>
        <source>Unable to connect to the server. Please try again later.</source>
        <translation>Connexion au serveur impossible. Réessayez plus tard.</translation>
    </message>
    <message>
        <source>You have the latest version</source>
        <translation>Vous avez la dernière version</translation>
    </message>
</context>
<context>
    <name>CheckForUpdatesDialog</name>
    <message>
        <source>Check for Updates</source>
        <translation>Rechercher des mises à jour</translation>
    </message>
    <message>
        <source>Connecting to the server. Please wait...</source>
        <translation>Connexion au serveur. Veuillez patienter...</translation>
    </message>
</context>
<context>
    <name>CircleCloneContextView</name>
    <message>
        <source>Clone</source>
        <translation>Cloner</translation>
    </message>
    <message>
        <source>Heal</source>
        <translation>Corriger</translation>
    </message>
    <message>
        <source>Mode</source>
        <translation>Mode</translation>
    </message>
    <message>
        <source>Change mode to %1 </source>
        <translation>Passer en mode %1 </translation>
    </message>
</context>
<context>
    <name>CircleContextView</name>
    <message>
        <source>Feather</source>
        <translation>Contour progressif</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>Taille</translation>
    </message>
    <message>
        <source>Resize Feather</source>
        <translation>Modifier le contour progressif</translation>
    </message>
    <message>
        <source>Resize Circle</source>
        <translation>Redimensionner le cercle</translation>
    </message>
</context>
<context>
    <name>CircularRegionItem</name>
    <message>
        <source>Resize Circle</source>
        <translation>Redimensionner le cercle</translation>
    </message>
    <message>
        <source>Resize Feather</source>
        <translation>Modifier le contour progressif</translation>
    </message>
    <message>
        <source>Move Clone Source</source>
        <translation>Déplacer la source du clonage</translation>
    </message>
    <message>
        <source>Move Region</source>
        <translation>Déplacer la zone</translation>
    </message>
</context>
<context>
    <name>Color</name>
    <message>
        <source>Color</source>
        <translation>Couleur</translation>
    </message>
    <message>
        <source>Saturation of the duller colors</source>
        <translation>Saturation des couleurs les plus ternes</translation>
    </message>
    <message>
        <source>Vibrance</source>
        <translation>Vibrance</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>Saturation</translation>
    </message>
    <message>
        <source>Hue</source>
        <translation>Teinte</translation>
    </message>
    <message>
        <source>°</source>
        <translation>°</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rouge</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Vert</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Bleu</translation>
    </message>
    <message>
        <source>Work in HSL instead of HSV</source>
        <translation>Travailler en TSL au lieu de TSV</translation>
    </message>
    <message>
        <source>Keep Lightness</source>
        <translation>Garder la luminosité</translation>
    </message>
</context>
<context>
    <name>ColorManagement</name>
    <message>
        <source>Color Management</source>
        <translation>Gestion des couleurs</translation>
    </message>
    <message>
        <source>ICC Profiled</source>
        <translation>Profil ICC</translation>
    </message>
    <message>
        <source>None - Linear</source>
        <translation>Aucun - linéaire</translation>
    </message>
</context>
<context>
    <name>ColorPreferencesWidget</name>
    <message>
        <source>Monitor Profile</source>
        <translation>Profil du moniteur</translation>
    </message>
    <message>
        <source>System Default</source>
        <translation>Par défaut du système</translation>
    </message>
    <message>
        <source>Use the system default monitor profile.</source>
        <translation>Utiliser le profil de moniteur par défaut du système.</translation>
    </message>
    <message>
        <source>Currently selected monitor profile</source>
        <translation>Profil de moniteur sélectionné</translation>
    </message>
    <message>
        <source>File Handling</source>
        <translation>Gestion des fichiers</translation>
    </message>
    <message>
        <source>Default JPEG Profile</source>
        <translation>Profil JPEG par défaut</translation>
    </message>
    <message>
        <source>This profile is applied if a JPEG file has no embedded profile.</source>
        <translation>Ce profil est appliqué si un fichier JPEG n’a pas de profil incorporé.</translation>
    </message>
    <message>
        <source>Default TIFF Profile</source>
        <translation>Profil TIFF par défaut</translation>
    </message>
    <message>
        <source>This profile is applied if a TIFF file has no embedded profile.</source>
        <translation>Ce profil est appliqué si un fichier TIFF n’a pas de profil incorporé.</translation>
    </message>
    <message>
        <source>Choose a default JPEG profile</source>
        <translation>Choisir un profil JPEG par défaut</translation>
    </message>
    <message>
        <source>Choose a default TIFF profile</source>
        <translation>Choisir un profil TIFF par défaut</translation>
    </message>
    <message>
        <source>A default profile is applied when a TIFF or JPEG image does not contain an embedded color profile. Generally, when a file does not include an embedded color profile, it was edited in a color space close to sRGB. Note that this is not the Working Space to be used for JPEG or TIFF images.</source>
        <translation>Un profil par défaut est appliqué lorsqu’une image TIFF ou JPEG ne contient pas de profil de couleur incorporé. En général, un fichier sans profil incorporé a été modifié dans un espace colorimétrique proche de sRGB. Notez qu’il ne s’agit pas de l’espace de travail utilisé pour les images JPEG ou TIFF.</translation>
    </message>
    <message>
        <source>Select a profile</source>
        <translation>Sélectionner un profil</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Réinitialiser</translation>
    </message>
    <message>
        <source>Choose a monitor profile</source>
        <translation>Choisir un profil de moniteur</translation>
    </message>
    <message>
        <source>Monitor Profile (*.*)</source>
        <translation>Profil de moniteur (*.*)</translation>
    </message>
    <message>
        <source>Not a valid monitor profile.</source>
        <translation>Ce n’est pas un profil de moniteur valide.</translation>
    </message>
    <message>
        <source>Profile (*.*)</source>
        <translation>Profil (*.*)</translation>
    </message>
    <message>
        <source>Not a valid input profile.</source>
        <translation>Ce n’est pas un profil d’entrée valide.</translation>
    </message>
</context>
<context>
    <name>ColorStatusWidget</name>
    <message>
        <source>Soft Proofing</source>
        <translation>Épreuvage écran</translation>
    </message>
    <message>
        <source>Toggle Multi-Image View</source>
        <translation>Activer/Désactiver l’affichage multi-image</translation>
    </message>
    <message>
        <source>Lock Position and Zoom</source>
        <translation>Verrouiller la position et le zoom</translation>
    </message>
    <message>
        <source>Toggle Clipping Warning</source>
        <translation>Activer/Désactiver l’alerte d’écrêtage</translation>
    </message>
</context>
<context>
    <name>Commander</name>
    <message>
        <source>Paste Image Settings</source>
        <translation>Coller les réglages de l’image</translation>
    </message>
</context>
<context>
    <name>ContactFormatWidget</name>
    <message>
        <source>Columns</source>
        <translation>Colonnes</translation>
    </message>
    <message>
        <source>Rows</source>
        <translation>Lignes</translation>
    </message>
    <message>
        <source>Spacing</source>
        <translation>Espacement</translation>
    </message>
    <message>
        <source>Caption</source>
        <translation>Légende</translation>
    </message>
    <message>
        <source>Text size</source>
        <translation>Taille du texte</translation>
    </message>
</context>
<context>
    <name>ContainerChangeCommand</name>
    <message>
        <source>Change Container</source>
        <translation>Changer de dossier</translation>
    </message>
</context>
<context>
    <name>ContainerTree</name>
    <message>
        <source>Moves the files on the disk to &quot;%1&quot;.</source>
        <translation>Déplace les fichiers sur le disque vers «&#xa0;%1&#xa0;».</translation>
    </message>
    <message>
        <source>Copies the files on the disk to &quot;%1&quot;.</source>
        <translation>Copie les fichiers sur le disque vers «&#xa0;%1&#xa0;».</translation>
    </message>
    <message>
        <source>Moves the folder on the disk to &quot;%1&quot;.</source>
        <translation>Déplace le dossier sur le disque vers «&#xa0;%1&#xa0;».</translation>
    </message>
</context>
<context>
    <name>CopyMoveDBCommand</name>
    <message>
        <source>Copy/Move items in database.</source>
        <translation>Copier/Déplacer des éléments dans la base de données.</translation>
    </message>
</context>
<context>
    <name>CopySetData</name>
    <message>
        <source>Copy Set: %1</source>
        <translation>Jeu de copie&#xa0;: %1</translation>
    </message>
</context>
<context>
    <name>CopySetDataController</name>
    <message>
        <source>The shortcut was not set.</source>
        <translation>Le raccourci n’a pas été défini.</translation>
    </message>
    <message>
        <source>The shortcut %1 is being used by %2</source>
        <translation>Le raccourci %1 est utilisé par %2</translation>
    </message>
    <message>
        <source>Copy Sets</source>
        <translation>Jeux de copie</translation>
    </message>
    <message>
        <source>These copy sets could not be saved: %1</source>
        <translation>Ces jeux de copie n’ont pas pu être enregistrés&#xa0;: %1</translation>
    </message>
</context>
<context>
    <name>CopySetDataModel</name>
    <message>
        <source>Name</source>
        <translation>Nom</translation>
    </message>
    <message>
        <source>Shortcut</source>
        <translation>Raccourci</translation>
    </message>
    <message>
        <source>Replace existing shortcut?</source>
        <translation>Remplacer le raccourci existant&#xa0;?</translation>
    </message>
    <message>
        <source>This shortcut is already assigned to %1</source>
        <translation>Ce raccourci est déjà attribué à %1</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>Remplacer</translation>
    </message>
</context>
<context>
    <name>CopySetPreferencesWidget</name>
    <message>
        <source>Copy Sets</source>
        <translation>Jeux de copie</translation>
    </message>
    <message>
        <source>Add New...</source>
        <translation>Ajouter...</translation>
    </message>
    <message>
        <source>Edit Current...</source>
        <translation>Modifier l’actuel...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Supprimer l’actuel</translation>
    </message>
    <message>
        <source>Copy Set</source>
        <translation>Jeu de copie</translation>
    </message>
</context>
<context>
    <name>Crop</name>
    <message>
        <source>Rotation and Crop</source>
        <translation>Rotation et recadrage</translation>
    </message>
    <message>
        <source>Angle</source>
        <translation>Angle</translation>
    </message>
    <message>
        <source>°</source>
        <translation>°</translation>
    </message>
    <message>
        <source>Straighten</source>
        <translation>Redresser</translation>
    </message>
    <message>
        <source>Mirror</source>
        <translation>Miroir</translation>
    </message>
    <message>
        <source>Crop</source>
        <translation>Recadrage</translation>
    </message>
    <message>
        <source>Adjust Crop</source>
        <translation>Ajuster le recadrage</translation>
    </message>
</context>
<context>
    <name>CropEditDialog</name>
    <message>
        <source>aspect</source>
        <translation>ratio</translation>
    </message>
    <message>
        <source>pixels</source>
        <translation>pixels</translation>
    </message>
    <message>
        <source>Crop Size</source>
        <translation>Taille de recadrage</translation>
    </message>
    <message>
        <source>The name used for this Crop Preset.</source>
        <translation>Nom de ce préréglage de recadrage.</translation>
    </message>
    <message>
        <source>The width and height are represented as an aspect ratio</source>
        <translation>La largeur et la hauteur sont exprimées en ratio</translation>
    </message>
    <message>
        <source>The width and height are specified as exact pixel sizes</source>
        <translation>La largeur et la hauteur sont indiquées en pixels exacts</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Nom</translation>
    </message>
    <message>
        <source>Width</source>
        <translation>Largeur</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>Hauteur</translation>
    </message>
</context>
<context>
    <name>CropPreferencesWidget</name>
    <message>
        <source>Crop Tool</source>
        <translation>Outil Recadrage</translation>
    </message>
    <message>
        <source>Opacity of cropped-out area</source>
        <translation>Opacité de la partie rognée</translation>
    </message>
    <message>
        <source>Grid sections</source>
        <translation>Sections de la grille</translation>
    </message>
    <message>
        <source>Show frame</source>
        <translation>Afficher le cadre</translation>
    </message>
    <message>
        <source>Show grid</source>
        <translation>Afficher la grille</translation>
    </message>
    <message>
        <source>Show Crop dimensions</source>
        <translation>Dimensions du recadrage</translation>
    </message>
    <message>
        <source>Always</source>
        <translation>Toujours</translation>
    </message>
    <message>
        <source>Never</source>
        <translation>Jamais</translation>
    </message>
    <message>
        <source>Dragging</source>
        <translation>En glissant</translation>
    </message>
    <message>
        <source>Crop Sizes</source>
        <translation>Tailles de recadrage</translation>
    </message>
    <message>
        <source>Add New...</source>
        <translation>Ajouter...</translation>
    </message>
    <message>
        <source>Edit Current...</source>
        <translation>Modifier l’actuelle...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Supprimer l’actuelle</translation>
    </message>
    <message>
        <source>The crop sizes could not be saved.</source>
        <translation>Les tailles de recadrage n’ont pas pu être enregistrées.</translation>
    </message>
</context>
<context>
    <name>CropToolWidget</name>
    <message>
        <source>Enable Crop</source>
        <translation>Activer le recadrage</translation>
    </message>
    <message>
        <source>Lock height and width aspect ratio</source>
        <translation>Verrouiller le ratio</translation>
    </message>
    <message>
        <source>Crop Tool</source>
        <translation>Outil Recadrage</translation>
    </message>
    <message>
        <source>Fit</source>
        <translation>Adapter</translation>
    </message>
    <message>
        <source>Fit the crop to the maximum size</source>
        <translation>Adapter le recadrage à la taille maximale</translation>
    </message>
    <message>
        <source>Add the current crop as a preset</source>
        <translation>Ajouter le recadrage actuel comme préréglage</translation>
    </message>
    <message>
        <source>Switch height and width</source>
        <translation>Permuter hauteur et largeur</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Terminé</translation>
    </message>
    <message>
        <source>Select a crop preset</source>
        <translation>Sélectionner un préréglage de recadrage</translation>
    </message>
    <message>
        <source>Crop mode</source>
        <translation>Mode de recadrage</translation>
    </message>
    <message>
        <source>Aspect</source>
        <translation>Ratio</translation>
    </message>
    <message>
        <source>Pixels</source>
        <translation>Pixels</translation>
    </message>
    <message>
        <source>Set crop width</source>
        <translation>Définir la largeur du recadrage</translation>
    </message>
    <message>
        <source>Set crop height</source>
        <translation>Définir la hauteur du recadrage</translation>
    </message>
    <message>
        <source>Custom</source>
        <translation>Personnalisé</translation>
    </message>
    <message>
        <source>Enable/Disable Crop</source>
        <translation>Activer/Désactiver le recadrage</translation>
    </message>
    <message>
        <source>Swap Crop Dimensions</source>
        <translation>Permuter les dimensions du recadrage</translation>
    </message>
    <message>
        <source>Adjust Crop Units</source>
        <translation>Ajuster les unités du recadrage</translation>
    </message>
    <message>
        <source>Lock/Unlock Aspect</source>
        <translation>Verrouiller/Déverrouiller le ratio</translation>
    </message>
    <message>
        <source>Crop Preset Name</source>
        <translation>Nom du préréglage de recadrage</translation>
    </message>
    <message>
        <source>Enter a name for the crop preset</source>
        <translation>Saisissez un nom pour le préréglage de recadrage</translation>
    </message>
    <message>
        <source>That name is already in the list. Please enter a different name.</source>
        <translation>Ce nom figure déjà dans la liste. Saisissez-en un autre.</translation>
    </message>
    <message>
        <source>A name can&apos;t contain a semicolon.</source>
        <translation>Un nom ne peut pas contenir de point-virgule.</translation>
    </message>
    <message>
        <source>The preset can&apos;t be saved. Please check that your disk is not full.</source>
        <translation>Le préréglage ne peut pas être enregistré. Vérifiez que votre disque n’est pas plein.</translation>
    </message>
</context>
<context>
    <name>Curves</name>
    <message>
        <source>Curves</source>
        <translation>Courbes</translation>
    </message>
    <message>
        <source>Apply Curves</source>
        <translation>Appliquer les courbes</translation>
    </message>
    <message>
        <source>The curve to edit</source>
        <translation>La courbe à modifier</translation>
    </message>
    <message>
        <source>RGB</source>
        <translation>RVB</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rouge</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Vert</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Bleu</translation>
    </message>
    <message>
        <source>The histogram of the photo after or before the curves</source>
        <translation>L’histogramme de la photo après ou avant les courbes</translation>
    </message>
    <message>
        <source>After</source>
        <translation>Après</translation>
    </message>
    <message>
        <source>Before</source>
        <translation>Avant</translation>
    </message>
    <message>
        <source>In</source>
        <translation>Entrée</translation>
    </message>
    <message>
        <source>Input value of the point</source>
        <translation>Valeur d’entrée du point</translation>
    </message>
    <message>
        <source>Out</source>
        <translation>Sortie</translation>
    </message>
    <message>
        <source>Output value of the point</source>
        <translation>Valeur de sortie du point</translation>
    </message>
    <message>
        <source>Delete the point</source>
        <translation>Supprimer le point</translation>
    </message>
    <message>
        <source>Auto Contrast</source>
        <translation>Contraste auto</translation>
    </message>
    <message>
        <source>Reset this channel</source>
        <translation>Réinitialiser cette couche</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Réinitialiser</translation>
    </message>
    <message>
        <source>Reset all channels</source>
        <translation>Réinitialiser toutes les couches</translation>
    </message>
    <message>
        <source>Reset All</source>
        <translation>Tout réinitialiser</translation>
    </message>
</context>
<context>
    <name>CurvesWidget</name>
    <message>
        <source>Copy the curve as text</source>
        <translation>Copier la courbe sous forme de texte</translation>
    </message>
    <message>
        <source>Problem getting version histogram for auto contrast.</source>
        <translation>L’histogramme de la version n’a pas pu être obtenu pour le contraste auto.</translation>
    </message>
    <message>
        <source>Curve Point</source>
        <translation>Point de courbe</translation>
    </message>
    <message>
        <source>Set curve point IN value</source>
        <translation>Définir la valeur d’ENTRÉE du point de courbe</translation>
    </message>
    <message>
        <source>Set curve point OUT value</source>
        <translation>Définir la valeur de SORTIE du point de courbe</translation>
    </message>
    <message>
        <source>Delete Curve Point</source>
        <translation>Supprimer le point de courbe</translation>
    </message>
    <message>
        <source>Reset Curve</source>
        <translation>Réinitialiser la courbe</translation>
    </message>
    <message>
        <source>Auto Contrast</source>
        <translation>Contraste auto</translation>
    </message>
</context>
<context>
    <name>CustomFormatWidget</name>
    <message>
        <source>Layout</source>
        <translation>Mise en page</translation>
    </message>
</context>
<context>
    <name>DBNewFolderCommand</name>
    <message>
        <source>New Folder</source>
        <translation>Nouveau dossier</translation>
    </message>
</context>
<context>
    <name>DBRemoveEmptyFolderCommand</name>
    <message>
        <source>Remove Empty Folder</source>
        <translation>Supprimer le dossier vide</translation>
    </message>
</context>
<context>
    <name>DBRenameFolderCommand</name>
    <message>
        <source>Rename catalog folder to: </source>
        <translation>Renommer le dossier de catalogue en&#xa0;: </translation>
    </message>
</context>
<context>
    <name>DBView</name>
    <message>
        <source>Catalogs</source>
        <translation>Catalogues</translation>
    </message>
    <message>
        <source>Show Subfolders</source>
        <translation>Afficher les sous-dossiers</translation>
    </message>
    <message>
        <source>Move catalog folder</source>
        <translation>Déplacer le dossier de catalogue</translation>
    </message>
    <message>
        <source>New Library Folder...</source>
        <translation>Nouveau dossier de bibliothèque...</translation>
    </message>
    <message>
        <source>Rename</source>
        <translation>Renommer</translation>
    </message>
    <message>
        <source>Remove Empty Folder</source>
        <translation>Supprimer le dossier vide</translation>
    </message>
    <message>
        <source>Open in file manager</source>
        <translation>Ouvrir dans le gestionnaire de fichiers</translation>
    </message>
    <message>
        <source>Set Movable Paths...</source>
        <translation>Définir les chemins mobiles...</translation>
    </message>
    <message>
        <source>Catalog</source>
        <translation>Catalogue</translation>
    </message>
    <message>
        <source>Select the folder that should contain the new one.</source>
        <translation>Sélectionnez le dossier qui doit contenir le nouveau.</translation>
    </message>
    <message>
        <source>New Library Folder</source>
        <translation>Nouveau dossier de bibliothèque</translation>
    </message>
    <message>
        <source>New Folder:</source>
        <translation>Nouveau dossier&#xa0;:</translation>
    </message>
    <message>
        <source>New Folder</source>
        <translation>Nouveau dossier</translation>
    </message>
    <message>
        <source>Create Folder (%1)</source>
        <translation>Créer un dossier (%1)</translation>
    </message>
    <message>
        <source>There was a problem with the path.</source>
        <translation>Un problème est survenu avec le chemin.</translation>
    </message>
    <message>
        <source>Select the catalog to close.</source>
        <translation>Sélectionnez le catalogue à fermer.</translation>
    </message>
    <message>
        <source>Select the catalog first.</source>
        <translation>Sélectionnez d’abord le catalogue.</translation>
    </message>
    <message>
        <source>Write Standard XMP Files</source>
        <translation>Écrire les fichiers XMP standard</translation>
    </message>
    <message>
        <source>Write Glintmark XMP File</source>
        <translation>Écrire le fichier XMP Glintmark</translation>
    </message>
    <message>
        <source>Selections from more than one database can&apos;t be dragged and dropped</source>
        <translation>Impossible de glisser-déposer une sélection issue de plusieurs bases de données</translation>
    </message>
    <message>
        <source>No copy or move action required.</source>
        <translation>Aucune copie ni aucun déplacement nécessaire.</translation>
    </message>
    <message>
        <source>Move Versions</source>
        <translation>Déplacer les versions</translation>
    </message>
    <message>
        <source>Copy Versions</source>
        <translation>Copier les versions</translation>
    </message>
    <message>
        <source>Moving versions</source>
        <translation>Déplacement des versions</translation>
    </message>
    <message>
        <source>Copying versions</source>
        <translation>Copie des versions</translation>
    </message>
    <message>
        <source>Moving catalog folder</source>
        <translation>Déplacement du dossier de catalogue</translation>
    </message>
    <message>
        <source>These photos stay in their folder on the disk. Hold Ctrl to copy them here.</source>
        <translation>Ces photos restent dans leur dossier sur le disque. Maintenez Ctrl enfoncée pour les copier ici.</translation>
    </message>
    <message>
        <source>Moves the folder to &quot;%1&quot; in the catalog only. On the disk it stays where it is.</source>
        <translation>Déplace le dossier vers «&#xa0;%1&#xa0;» dans le catalogue seulement. Sur le disque, il reste à sa place.</translation>
    </message>
    <message>
        <source>To have these photos in &quot;%1&quot;, import their folder there: the edits in their XMP files come along.</source>
        <translation>Pour avoir ces photos dans «&#xa0;%1&#xa0;», importez-y leur dossier&#xa0;: les modifications de leurs fichiers XMP les accompagnent.</translation>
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
        <translation>Méd</translation>
    </message>
    <message>
        <source>Avg</source>
        <translation>Moy</translation>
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
        <translation>TOUS</translation>
    </message>
</context>
<context>
    <name>DWidgetHeader</name>
    <message>
        <source>Open or close</source>
        <translation>Ouvrir ou fermer</translation>
    </message>
    <message>
        <source>Keep at the top of every tab</source>
        <translation>Garder en haut, quel que soit l’onglet choisi</translation>
    </message>
</context>
<context>
    <name>DbManager</name>
    <message>
        <source>Disk Full</source>
        <translation>Disque plein</translation>
    </message>
    <message>
        <source>The disk with the catalog %1 (%2) is full. Free some space there to open the catalog.</source>
        <translation>Le disque contenant le catalogue %1 (%2) est plein. Libérez-y de la place pour ouvrir le catalogue.</translation>
    </message>
    <message>
        <source>Leave It Closed</source>
        <translation>Laisser fermé</translation>
    </message>
    <message>
        <source>Catalog in Use</source>
        <translation>Catalogue en cours d’utilisation</translation>
    </message>
    <message>
        <source>The catalog, %1 (%2:%3) is already in use as %4 (%5:%6).</source>
        <translation>Le catalogue %1 (%2:%3) est déjà utilisé en tant que %4 (%5:%6).</translation>
    </message>
    <message>
        <source>Catalog Not Found</source>
        <translation>Catalogue introuvable</translation>
    </message>
    <message>
        <source>The catalog named %1 (%2:%3) is different from the original catalog created in this location. The catalog will not be used.  If you would like to use the new catalog, please reopen it.</source>
        <translation>Le catalogue nommé %1 (%2:%3) est différent du catalogue créé à l’origine à cet emplacement. Il ne sera pas utilisé. Pour utiliser le nouveau catalogue, rouvrez-le.</translation>
    </message>
    <message>
        <source>Catalog Missing</source>
        <translation>Catalogue manquant</translation>
    </message>
    <message>
        <source>Could not locate the catalog: %1 (%2:%3)</source>
        <translation>Catalogue introuvable&#xa0;: %1 (%2:%3)</translation>
    </message>
    <message>
        <source>The catalog (&quot;%1&quot; @ %2) is already in use as &quot;%3&quot; (&quot;%4&quot; @ %5).</source>
        <translation>Le catalogue («&#xa0;%1&#xa0;» @ %2) est déjà utilisé en tant que «&#xa0;%3&#xa0;» («&#xa0;%4&#xa0;» @ %5).</translation>
    </message>
    <message>
        <source>The disk with %1 is full. Free some space there to start Glintmark.</source>
        <translation>Le disque contenant %1 est plein. Libérez-y de la place pour démarrer Glintmark.</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Fermer</translation>
    </message>
    <message>
        <source>List of Catalogs</source>
        <translation>Liste des catalogues</translation>
    </message>
    <message>
        <source>The list of your catalogs (%1) cannot be opened. Please check that the disk is writable and not full.</source>
        <translation>La liste de vos catalogues (%1) ne peut pas être ouverte. Vérifiez que le disque est accessible en écriture et n’est pas plein.</translation>
    </message>
    <message>
        <source>The list of your catalogs (%1) cannot be used. Start Glintmark with the option -nuke to make a new one; your catalogs stay as they are and can be opened again.</source>
        <translation>La liste de vos catalogues (%1) est inutilisable. Démarrez Glintmark avec l’option -nuke pour en créer une nouvelle&#xa0;; vos catalogues restent intacts et pourront être rouverts.</translation>
    </message>
    <message>
        <source>Cache Unavailable</source>
        <translation>Cache indisponible</translation>
    </message>
    <message>
        <source>The cache catalog in %1 cannot be opened. Please check that the disk is writable and not full.</source>
        <translation>Le catalogue de cache dans %1 ne peut pas être ouvert. Vérifiez que le disque est accessible en écriture et n’est pas plein.</translation>
    </message>
    <message>
        <source>The old cache catalog in %1 cannot be removed.</source>
        <translation>L’ancien catalogue de cache dans %1 ne peut pas être supprimé.</translation>
    </message>
    <message>
        <source>Created new cache database at: </source>
        <translation>Nouvelle base de données de cache créée dans&#xa0;: </translation>
    </message>
    <message>
        <source>Unable to create or open a main database in: </source>
        <translation>Impossible de créer ou d’ouvrir une base de données principale dans&#xa0;: </translation>
    </message>
    <message>
        <source>Open existing Catalog Folder</source>
        <translation>Ouvrir un dossier de catalogue existant</translation>
    </message>
    <message>
        <source>Opened Catalog: </source>
        <translation>Catalogue ouvert&#xa0;: </translation>
    </message>
    <message>
        <source>Cannot open catalog.</source>
        <translation>Impossible d’ouvrir le catalogue.</translation>
    </message>
    <message>
        <source>Unable to open a catalog at:
</source>
        <translation>Impossible d’ouvrir un catalogue dans&#xa0;:
</translation>
    </message>
    <message>
        <source>Create and Choose new Catalog Folder</source>
        <translation>Créer et choisir un nouveau dossier de catalogue</translation>
    </message>
    <message>
        <source>Cannot create a new catalog.</source>
        <translation>Impossible de créer un nouveau catalogue.</translation>
    </message>
    <message>
        <source>The folder specified for the new catalog is not empty.
 New Catalog cancelled.

</source>
        <translation>Le dossier indiqué pour le nouveau catalogue n’est pas vide.
 Création du catalogue annulée.

</translation>
    </message>
    <message>
        <source>Unable to create new catalog file.
 New Catalog cancelled.

</source>
        <translation>Impossible de créer le fichier du nouveau catalogue.
 Création du catalogue annulée.

</translation>
    </message>
    <message>
        <source>Created new catalog: </source>
        <translation>Nouveau catalogue créé&#xa0;: </translation>
    </message>
    <message>
        <source>in use elsewhere</source>
        <translation>utilisé ailleurs</translation>
    </message>
    <message>
        <source>disk full</source>
        <translation>disque plein</translation>
    </message>
    <message>
        <source>open from another folder</source>
        <translation>ouvert depuis un autre dossier</translation>
    </message>
    <message>
        <source>Damaged Catalog</source>
        <translation>Catalogue endommagé</translation>
    </message>
    <message>
        <source>damaged</source>
        <translation>endommagé</translation>
    </message>
    <message>
        <source>Damaged Cache</source>
        <translation>Cache endommagé</translation>
    </message>
    <message>
        <source>can&apos;t be opened</source>
        <translation>ouverture impossible</translation>
    </message>
    <message>
        <source>The catalog in %1 can&apos;t be opened.</source>
        <translation>Le catalogue situé dans %1 ne peut pas être ouvert.</translation>
    </message>
    <message>
        <source>needs an update</source>
        <translation>mise à jour nécessaire</translation>
    </message>
    <message>
        <source>can&apos;t be written to</source>
        <translation>écriture impossible</translation>
    </message>
    <message>
        <source>The file %2 of the catalog %1 is damaged or missing. If you have a backup of the catalog&apos;s folder, close Glintmark and restore all of it. Otherwise, create a new catalog and import your photos again: they are not harmed, and the changes in their XMP files come with them.</source>
        <translation>Le fichier %2 du catalogue %1 est endommagé ou manquant. Si vous avez une sauvegarde du dossier du catalogue, fermez Glintmark et restaurez-le en entier. Sinon, créez un nouveau catalogue et importez de nouveau vos photos&#xa0;: elles sont intactes, et les modifications de leurs fichiers XMP les accompagnent.</translation>
    </message>
    <message>
        <source>The catalog of the photos that you have browsed on disks is damaged. The next start of Glintmark replaces it by a new one.</source>
        <translation>Le catalogue des photos que vous avez parcourues sur des disques est endommagé. Au prochain démarrage, Glintmark le remplacera par un nouveau.</translation>
    </message>
    <message>
        <source>another catalog in its place</source>
        <translation>un autre catalogue à sa place</translation>
    </message>
    <message>
        <source>The catalog of the photos that you have browsed on disks was damaged and has been replaced by a new one. Changes that were never saved in XMP files are missing there. The old one is kept as %1.</source>
        <translation>Le catalogue des photos que vous avez parcourues sur des disques était endommagé et a été remplacé par un nouveau. Les modifications jamais enregistrées dans des fichiers XMP y manquent. L’ancien est conservé sous %1.</translation>
    </message>
    <message>
        <source>The catalog %1 can&apos;t be opened, as its file %2 is only a link. Put the file itself in that place.</source>
        <translation>Le catalogue %1 ne peut pas être ouvert, car son fichier %2 n’est qu’un lien. Mettez le fichier lui-même à cet endroit.</translation>
    </message>
    <message>
        <source>a file is only a link</source>
        <translation>un fichier n’est qu’un lien</translation>
    </message>
    <message>
        <source>not found</source>
        <translation>introuvable</translation>
    </message>
    <message>
        <source>The catalog in %1 wasn&apos;t found. It opens automatically when its disk is back. If you have moved it, choose File &gt; Open Catalog...</source>
        <translation>Le catalogue dans %1 est introuvable. Il s’ouvrira de lui-même au retour de son disque. Si vous l’avez déplacé, choisissez Fichier &gt; Ouvrir un catalogue...</translation>
    </message>
</context>
<context>
    <name>DefaultSettingsPreferencesWidget</name>
    <message>
        <source>Default Settings Files</source>
        <translation>Fichiers de réglages par défaut</translation>
    </message>
    <message>
        <source>Default Settings Name</source>
        <translation>Nom des réglages par défaut</translation>
    </message>
    <message>
        <source>View Current...</source>
        <translation>Voir l’actuel...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Supprimer l’actuel</translation>
    </message>
    <message>
        <source>Reset Current</source>
        <translation>Réinitialiser l’actuel</translation>
    </message>
    <message>
        <source>View Default Settings</source>
        <translation>Voir les réglages par défaut</translation>
    </message>
    <message>
        <source>Default Settings</source>
        <translation>Réglages par défaut</translation>
    </message>
    <message>
        <source>These files could not be changed: %1</source>
        <translation>Ces fichiers n’ont pas pu être modifiés&#xa0;: %1</translation>
    </message>
    <message>
        <source>New photos begin with these settings. To add some, edit a photo and choose Edit &gt; Settings &gt; Save as camera default...</source>
        <translation>Les nouvelles photos commencent avec ces réglages. Pour en ajouter, modifiez une photo et choisissez Édition &gt; Réglages &gt; Enregistrer par défaut pour l’appareil...</translation>
    </message>
</context>
<context>
    <name>DeletePrompt</name>
    <message>
        <source>Do not remove master versions</source>
        <translation>Ne pas supprimer les versions maîtres</translation>
    </message>
    <message>
        <source>Delete files</source>
        <translation>Supprimer les fichiers</translation>
    </message>
    <message>
        <source>Confirm Deleting Files</source>
        <translation>Confirmer la suppression des fichiers</translation>
    </message>
    <message>
        <source>Skip master versions.</source>
        <translation>Ignorer les versions maîtres.</translation>
    </message>
    <message>
        <source>Delete the image file when deleting the master version.</source>
        <translation>Supprimer le fichier image avec la version maître.</translation>
    </message>
    <message>
        <source>&lt;b&gt;Do you want to delete the selected versions?&lt;/b&gt;</source>
        <translation>&lt;b&gt;Voulez-vous supprimer les versions sélectionnées&#xa0;?&lt;/b&gt;</translation>
    </message>
    <message>
        <source>Removing a master version removes &lt;b&gt;ALL of the versions derived from that master version&lt;/b&gt;, even if they are in a different folder.</source>
        <translation>Supprimer une version maître supprime &lt;b&gt;TOUTES les versions qui en sont dérivées&lt;/b&gt;, même si elles se trouvent dans un autre dossier.</translation>
    </message>
    <message>
        <source>When you delete a master version, you may choose to delete the image file. You could be deleting your only copy of the file.</source>
        <translation>Lorsque vous supprimez une version maître, vous pouvez choisir de supprimer aussi le fichier image. C’est peut-être votre seule copie du fichier.</translation>
    </message>
</context>
<context>
    <name>DevelPrefs</name>
    <message>
        <source>Raw Processing</source>
        <translation>Traitement RAW</translation>
    </message>
    <message>
        <source>Black Subtraction</source>
        <translation>Soustraction du noir</translation>
    </message>
    <message>
        <source>Subtract Black level from raw data.</source>
        <translation>Soustraire le niveau de noir des données brutes.</translation>
    </message>
    <message>
        <source>Input Scaling</source>
        <translation>Mise à l’échelle d’entrée</translation>
    </message>
    <message>
        <source>Scale Raw Data to full range post black op.</source>
        <translation>Étendre les données brutes à la plage complète après la soustraction du noir.</translation>
    </message>
    <message>
        <source>Apply Gains</source>
        <translation>Appliquer les gains</translation>
    </message>
    <message>
        <source>Apply WB Gains to raw data.</source>
        <translation>Appliquer les gains de balance des blancs aux données brutes.</translation>
    </message>
    <message>
        <source>Controls</source>
        <translation>Contrôles</translation>
    </message>
    <message>
        <source>Enable Profiler Mode (Requires Restart)</source>
        <translation>Activer le mode Profileur (redémarrage requis)</translation>
    </message>
    <message>
        <source>Use Mouse Wheel Up to Zoom In</source>
        <translation>Molette vers le haut pour le zoom avant</translation>
    </message>
    <message>
        <source>Mouse Wheel Up Zooms in on images and Mouse Wheel Down zooms out.</source>
        <translation>La molette vers le haut agrandit l’image, la molette vers le bas la réduit.</translation>
    </message>
    <message>
        <source>Show advanced Color Correction controls</source>
        <translation>Afficher les contrôles avancés de correction des couleurs</translation>
    </message>
    <message>
        <source>You must restart for changes to take effect.</source>
        <translation>Vous devez redémarrer pour que les modifications prennent effet.</translation>
    </message>
    <message>
        <source>Argyll CMS</source>
        <translation>Argyll CMS</translation>
    </message>
    <message>
        <source>bin Folder</source>
        <translation>Dossier bin</translation>
    </message>
    <message>
        <source>Location of the Argyll CMS &apos;bin&apos; folder.</source>
        <translation>Emplacement du dossier «&#xa0;bin&#xa0;» d’Argyll CMS.</translation>
    </message>
    <message>
        <source>Select the Argyll CMS &apos;bin&apos; folder.</source>
        <translation>Choisir le dossier «&#xa0;bin&#xa0;» d’Argyll CMS.</translation>
    </message>
    <message>
        <source>Select the Argyll CMS &apos;bin&apos; Folder</source>
        <translation>Choisir le dossier «&#xa0;bin&#xa0;» d’Argyll CMS</translation>
    </message>
    <message>
        <source>ref Folder</source>
        <translation>Dossier ref</translation>
    </message>
    <message>
        <source>Location of the Argyll CMS &apos;ref&apos; folder.</source>
        <translation>Emplacement du dossier «&#xa0;ref&#xa0;» d’Argyll CMS.</translation>
    </message>
    <message>
        <source>Select the Argyll CMS &apos;ref&apos; folder.</source>
        <translation>Choisir le dossier «&#xa0;ref&#xa0;» d’Argyll CMS.</translation>
    </message>
    <message>
        <source>Select the Argyll CMS &apos;ref&apos; Folder</source>
        <translation>Choisir le dossier «&#xa0;ref&#xa0;» d’Argyll CMS</translation>
    </message>
</context>
<context>
    <name>DevelStats</name>
    <message>
        <source>Series</source>
        <translation>Série</translation>
    </message>
    <message>
        <source>Copy the Series text.</source>
        <translation>Copier le texte de la série.</translation>
    </message>
    <message>
        <source>Process Center</source>
        <translation>Traiter le centre</translation>
    </message>
    <message>
        <source>Iso:</source>
        <translation>ISO&#xa0;:</translation>
    </message>
    <message>
        <source>Calculate</source>
        <translation>Calculer</translation>
    </message>
    <message>
        <source>Calc Series</source>
        <translation>Calc. série</translation>
    </message>
    <message>
        <source>Iso: %1</source>
        <translation>ISO&#xa0;: %1</translation>
    </message>
</context>
<context>
    <name>DeveloperWidget</name>
    <message>
        <source>Developer</source>
        <translation>Développeur</translation>
    </message>
</context>
<context>
    <name>DirViewNewFolderCommand</name>
    <message>
        <source>New Folder &apos;%1&apos;</source>
        <translation>Nouveau dossier «&#xa0;%1&#xa0;»</translation>
    </message>
</context>
<context>
    <name>DirViewRemoveEmptyFolderCommand</name>
    <message>
        <source>Remove Folder &apos;%1&apos;</source>
        <translation>Supprimer le dossier «&#xa0;%1&#xa0;»</translation>
    </message>
</context>
<context>
    <name>DirViewRenameFolderCommand</name>
    <message>
        <source>Rename Folder &apos;%1&apos;</source>
        <translation>Renommer le dossier «&#xa0;%1&#xa0;»</translation>
    </message>
    <message>
        <source>Unable to rename folder.</source>
        <translation>Impossible de renommer le dossier.</translation>
    </message>
    <message>
        <source>&quot;%1&quot; already exists.</source>
        <translation>«&#xa0;%1&#xa0;» existe déjà.</translation>
    </message>
</context>
<context>
    <name>DirectoryModel</name>
    <message>
        <source>Unreadable Directory</source>
        <translation>Dossier illisible</translation>
    </message>
</context>
<context>
    <name>DirectoryView</name>
    <message>
        <source>Directory View</source>
        <translation>Affichage des dossiers</translation>
    </message>
    <message>
        <source>File System</source>
        <translation>Système de fichiers</translation>
    </message>
    <message>
        <source>Refresh</source>
        <translation>Actualiser</translation>
    </message>
    <message>
        <source>Import Folder...</source>
        <translation>Importer le dossier...</translation>
    </message>
    <message>
        <source>New folder...</source>
        <translation>Nouveau dossier...</translation>
    </message>
    <message>
        <source>Rename folder...</source>
        <translation>Renommer le dossier...</translation>
    </message>
    <message>
        <source>Remove empty folder</source>
        <translation>Supprimer le dossier vide</translation>
    </message>
    <message>
        <source>Remove Bookmark</source>
        <translation>Supprimer le signet</translation>
    </message>
    <message>
        <source>Bookmark this folder</source>
        <translation>Ajouter un signet pour ce dossier</translation>
    </message>
    <message>
        <source>Create shortcut...</source>
        <translation>Créer un raccourci...</translation>
    </message>
    <message>
        <source>&quot;%1&quot; can&apos;t be used as a folder name.</source>
        <translation>«&#xa0;%1&#xa0;» ne peut pas être un nom de dossier.</translation>
    </message>
    <message>
        <source>Create new folder</source>
        <translation>Créer un nouveau dossier</translation>
    </message>
    <message>
        <source>Please enter a name for the new folder.</source>
        <translation>Saisissez un nom pour le nouveau dossier.</translation>
    </message>
    <message>
        <source>Rename folder</source>
        <translation>Renommer le dossier</translation>
    </message>
    <message>
        <source>Please enter a new name for the folder.</source>
        <translation>Saisissez un nouveau nom pour le dossier.</translation>
    </message>
    <message>
        <source>Confirm delete</source>
        <translation>Confirmer la suppression</translation>
    </message>
    <message>
        <source>Are you sure you want to delete this folder?</source>
        <translation>Voulez-vous vraiment supprimer ce dossier&#xa0;?</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuler</translation>
    </message>
    <message>
        <source>No copy or move action required for some versions.</source>
        <translation>Aucune copie ni aucun déplacement nécessaire pour certaines versions.</translation>
    </message>
    <message>
        <source>Move Versions</source>
        <translation>Déplacer les versions</translation>
    </message>
    <message>
        <source>Copy Versions</source>
        <translation>Copier les versions</translation>
    </message>
    <message>
        <source>Moving versions</source>
        <translation>Déplacement des versions</translation>
    </message>
    <message>
        <source>Copying versions</source>
        <translation>Copie des versions</translation>
    </message>
    <message>
        <source>The folder %1 doesn&apos;t exist.</source>
        <translation>Le dossier %1 n’existe pas.</translation>
    </message>
    <message>
        <source>The folder isn&apos;t empty.</source>
        <translation>Le dossier n’est pas vide.</translation>
    </message>
    <message>
        <source>Please use a copy queue output for copying folders.</source>
        <translation>Pour copier des dossiers, utilisez la sortie Copie d’une file d’attente.</translation>
    </message>
    <message>
        <source>The folder &quot;%1&quot; is in %2 now.</source>
        <translation>Le dossier «&#xa0;%1&#xa0;» se trouve maintenant dans %2.</translation>
    </message>
    <message>
        <source>Move the folder &quot;%1&quot; on the disk?</source>
        <translation>Déplacer le dossier «&#xa0;%1&#xa0;» sur le disque&#xa0;?</translation>
    </message>
    <message>
        <source>It goes to %1, with all files and folders in it.</source>
        <translation>Il ira dans %1, avec tous les fichiers et dossiers qu’il contient.</translation>
    </message>
    <message>
        <source>Move</source>
        <translation>Déplacer</translation>
    </message>
</context>
<context>
    <name>DisplayPreferencesWidget</name>
    <message>
        <source> Display </source>
        <translation> Affichage </translation>
    </message>
    <message>
        <source>Background: Preview Panel</source>
        <translation>Arrière-plan&#xa0;: panneau Aperçu</translation>
    </message>
    <message>
        <source>Color in Preview Panel display area.</source>
        <translation>Couleur de la zone d’affichage du panneau Aperçu.</translation>
    </message>
    <message>
        <source>Shadow Warning</source>
        <translation>Alerte ombres</translation>
    </message>
    <message>
        <source>Show pixels below this value when Clipping Warning is enabled.</source>
        <translation>Afficher les pixels inférieurs à cette valeur lorsque l’alerte d’écrêtage est activée.</translation>
    </message>
    <message>
        <source>Highlight Warning</source>
        <translation>Alerte hautes lumières</translation>
    </message>
    <message>
        <source>Show pixels above this value when Clipping Warning is enabled.</source>
        <translation>Afficher les pixels supérieurs à cette valeur lorsque l’alerte d’écrêtage est activée.</translation>
    </message>
    <message>
        <source>Maximum number of images in Multi-Image View</source>
        <translation>Nombre maximal d’images en affichage multi-image</translation>
    </message>
    <message>
        <source>Preview Panel will display up to this number of selected Versions.  Toggle Multi-Image View  mode to apply the changes.</source>
        <translation>Le panneau Aperçu affiche au plus ce nombre de versions sélectionnées. Désactivez puis réactivez l’affichage multi-image pour appliquer les modifications.</translation>
    </message>
    <message>
        <source>EXIF Viewer uses Metadata Set</source>
        <translation>Jeu de métadonnées de la visionneuse EXIF</translation>
    </message>
    <message>
        <source>Display formats for dates</source>
        <translation>Formats d’affichage des dates</translation>
    </message>
    <message>
        <source>&lt;p&gt;Sets the format for date displays.&lt;/p&gt;&lt;table&gt;&lt;tr&gt;&lt;td&gt;d, dd&lt;/td&gt;&lt;td&gt;day of the month&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;ddd, dddd&lt;/td&gt;&lt;td&gt;name of the day&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;M, MM&lt;/td&gt;&lt;td&gt;number of the month&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;MMM, MMMM&lt;/td&gt;&lt;td&gt;name of the month&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;yy, yyyy&lt;/td&gt;&lt;td&gt;year&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;h, hh, H, HH&lt;/td&gt;&lt;td&gt;hour&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;m, mm&lt;/td&gt;&lt;td&gt;minute&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;s, ss&lt;/td&gt;&lt;td&gt;second&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;z, zzz&lt;/td&gt;&lt;td&gt;milliseconds&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;A, a&lt;/td&gt;&lt;td&gt;AM or PM, in capitals or small letters&lt;/td&gt;&lt;/tr&gt;&lt;/table&gt;</source>
        <translation>&lt;p&gt;Définit le format d’affichage des dates.&lt;/p&gt;&lt;table&gt;&lt;tr&gt;&lt;td&gt;d, dd&lt;/td&gt;&lt;td&gt;jour du mois&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;ddd, dddd&lt;/td&gt;&lt;td&gt;nom du jour&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;M, MM&lt;/td&gt;&lt;td&gt;numéro du mois&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;MMM, MMMM&lt;/td&gt;&lt;td&gt;nom du mois&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;yy, yyyy&lt;/td&gt;&lt;td&gt;année&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;h, hh, H, HH&lt;/td&gt;&lt;td&gt;heure&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;m, mm&lt;/td&gt;&lt;td&gt;minute&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;s, ss&lt;/td&gt;&lt;td&gt;seconde&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;z, zzz&lt;/td&gt;&lt;td&gt;millisecondes&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;A, a&lt;/td&gt;&lt;td&gt;AM ou PM, en majuscules ou en minuscules&lt;/td&gt;&lt;/tr&gt;&lt;/table&gt;</translation>
    </message>
    <message>
        <source>Metadata Viewer updates on mouse over</source>
        <translation>Métadonnées actualisées au survol de la souris</translation>
    </message>
    <message>
        <source>Use round shape for Magnifier (uncheck for rectangle shape)</source>
        <translation>Loupe ronde (décocher pour une loupe rectangulaire)</translation>
    </message>
    <message>
        <source>Mark the checkbox to use a round Magnifier; unmark to use a rectangular Magnifier.</source>
        <translation>Cochez la case pour une loupe ronde&#xa0;; décochez-la pour une loupe rectangulaire.</translation>
    </message>
    <message>
        <source>Highlight Alternating Rows *</source>
        <translation>Alterner la couleur des lignes *</translation>
    </message>
    <message>
        <source>Alternate row color in lists (such as Folders and Presets).</source>
        <translation>Alterner la couleur des lignes dans les listes (dossiers, préréglages, etc.).</translation>
    </message>
    <message>
        <source>Use smaller fonts and icons*</source>
        <translation>Polices et icônes plus petites*</translation>
    </message>
    <message>
        <source>Use smaller fonts and icons for a better view on smaller screens. Restart the application to apply the changes.</source>
        <translation>Utiliser des polices et des icônes plus petites pour les petits écrans. Redémarrez l’application pour appliquer les modifications.</translation>
    </message>
    <message>
        <source>Maintain zoom when switching images</source>
        <translation>Conserver le zoom en changeant d’image</translation>
    </message>
    <message>
        <source>Use animation for image zoom</source>
        <translation>Animer le zoom de l’image</translation>
    </message>
    <message>
        <source>Show only high quality previews</source>
        <translation>N’afficher que les aperçus de haute qualité</translation>
    </message>
    <message>
        <source>Show filename on thumbnails</source>
        <translation>Afficher le nom de fichier sur les vignettes</translation>
    </message>
</context>
<context>
    <name>DummyPaletteEditingWidget</name>
    <message>
        <source>Form</source>
        <translation>Formulaire</translation>
    </message>
    <message>
        <source>&lt;p&gt;This widget is never used in the program&apos;s interface. It is only built to read the palette that is edited here in Designer.&lt;/p&gt;</source>
        <translation>&lt;p&gt;Ce widget n’est jamais utilisé dans l’interface du programme. Il sert uniquement à lire la palette modifiée ici dans Designer.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Button 1</source>
        <translation>Bouton 1</translation>
    </message>
    <message>
        <source>Button 2</source>
        <translation>Bouton 2</translation>
    </message>
    <message>
        <source>Disabled Button</source>
        <translation>Bouton désactivé</translation>
    </message>
    <message>
        <source>This is a QLabel.</source>
        <translation>Ceci est un QLabel.</translation>
    </message>
</context>
<context>
    <name>ExportActions</name>
    <message>
        <source>Send to Batch</source>
        <translation>Envoyer au lot</translation>
    </message>
    <message>
        <source>Send to Print Batch</source>
        <translation>Envoyer au lot d’impression</translation>
    </message>
    <message>
        <source>Export</source>
        <translation>Exporter</translation>
    </message>
    <message>
        <source>Send selected files to batch</source>
        <translation>Envoyer les fichiers sélectionnés au lot</translation>
    </message>
    <message>
        <source>Send selected files to print</source>
        <translation>Envoyer les fichiers sélectionnés à l’impression</translation>
    </message>
    <message>
        <source>DNG Export</source>
        <translation>Exportation DNG</translation>
    </message>
    <message>
        <source>Batch Convert...</source>
        <translation>Conversion par lots...</translation>
    </message>
    <message>
        <source>%1 can&apos;t be written.</source>
        <translation>%1 ne peut pas être écrit.</translation>
    </message>
    <message>
        <source>%1 (include subfolders)</source>
        <translation>%1 (avec sous-dossiers)</translation>
    </message>
    <message>
        <source>%1 (no subfolders)</source>
        <translation>%1 (sans sous-dossiers)</translation>
    </message>
</context>
<context>
    <name>ExportTabWidget</name>
    <message>
        <source>Add an output</source>
        <translation>Ajouter une sortie</translation>
    </message>
</context>
<context>
    <name>Exposure</name>
    <message>
        <source>Exposure</source>
        <translation>Exposition</translation>
    </message>
    <message>
        <source> EV</source>
        <translation> EV</translation>
    </message>
    <message>
        <source>Contrast</source>
        <translation>Contraste</translation>
    </message>
    <message>
        <source>Highlight Recovery</source>
        <translation>Récupération des hautes lumières</translation>
    </message>
    <message>
        <source>Fill Light</source>
        <translation>Débouchage</translation>
    </message>
    <message>
        <source>How bright a tone can be and still be lightened</source>
        <translation>Luminosité maximale des tons à déboucher</translation>
    </message>
    <message>
        <source>Fill Range</source>
        <translation>Plage du débouchage</translation>
    </message>
    <message>
        <source> %</source>
        <translation> %</translation>
    </message>
    <message>
        <source>Black Point</source>
        <translation>Point noir</translation>
    </message>
    <message>
        <source>Stretch the tones over the full range</source>
        <translation>Étirer les tons sur toute la plage</translation>
    </message>
    <message>
        <source>Auto Levels</source>
        <translation>Niveaux auto</translation>
    </message>
    <message>
        <source>Clip Shadows</source>
        <translation>Écrêter les ombres</translation>
    </message>
    <message>
        <source>Clip Highlights</source>
        <translation>Écrêter les hautes lumières</translation>
    </message>
</context>
<context>
    <name>ExternalAppDialog</name>
    <message>
        <source>Choose External Application</source>
        <translation>Choisir une application externe</translation>
    </message>
    <message>
        <source>Application</source>
        <translation>Application</translation>
    </message>
    <message>
        <source>Select...</source>
        <translation>Sélectionner...</translation>
    </message>
    <message>
        <source>Selects an external viewing program </source>
        <translation>Sélectionne un programme de visualisation externe </translation>
    </message>
    <message>
        <source>Application arguments</source>
        <translation>Arguments de l’application</translation>
    </message>
    <message>
        <source>Command line to pass to the selected application.  %1 represents the output filename</source>
        <translation>Ligne de commande transmise à l’application sélectionnée. %1 représente le nom du fichier de sortie</translation>
    </message>
    <message>
        <source>Default</source>
        <translation>Par défaut</translation>
    </message>
    <message>
        <source>Reset the command line to the default</source>
        <translation>Rétablir la ligne de commande par défaut</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Réinitialiser</translation>
    </message>
    <message>
        <source>Reset this dialog to default</source>
        <translation>Rétablir les valeurs par défaut de cette boîte de dialogue</translation>
    </message>
    <message>
        <source>Please choose an external application to use.</source>
        <translation>Choisissez une application externe à utiliser.</translation>
    </message>
    <message>
        <source>Applications (* *.sh);;All files (* *.*)</source>
        <translation>Applications (* *.sh);;Tous les fichiers (* *.*)</translation>
    </message>
</context>
<context>
    <name>ExternalEditor</name>
    <message>
        <source>Edit with %1...</source>
        <translation>Modifier avec %1...</translation>
    </message>
    <message>
        <source>External Editor</source>
        <translation>Éditeur externe</translation>
    </message>
    <message>
        <source>The editor can&apos;t be started. The photos were saved next to their originals:</source>
        <translation>L’éditeur ne peut pas être démarré. Les photos se trouvent à côté de leurs originaux&#xa0;:</translation>
    </message>
    <message>
        <source>Unable to launch Glintmark HDR. Please verify that it is installed and try again.</source>
        <translation>Impossible de lancer Glintmark HDR. Vérifiez qu’il est installé, puis réessayez.</translation>
    </message>
    <message>
        <source>The editor is not configured.</source>
        <translation>L’éditeur n’est pas configuré.</translation>
    </message>
    <message>
        <source>The editor can be configured in the Preferences. Would you like to configure it now?</source>
        <translation>L’éditeur peut être configuré dans les Préférences. Voulez-vous le configurer maintenant&#xa0;?</translation>
    </message>
    <message>
        <source>Preferences...</source>
        <translation>Préférences...</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuler</translation>
    </message>
    <message>
        <source>Edit with External Editor...</source>
        <translation>Modifier avec un éditeur externe...</translation>
    </message>
</context>
<context>
    <name>ExternalEditorWidget</name>
    <message>
        <source>External Editor</source>
        <translation>Éditeur externe</translation>
    </message>
    <message>
        <source>Choose...</source>
        <translation>Choisir...</translation>
    </message>
    <message>
        <source>Remove Editor</source>
        <translation>Supprimer l’éditeur</translation>
    </message>
    <message>
        <source>Editor:</source>
        <translation>Éditeur&#xa0;:</translation>
    </message>
    <message>
        <source>File Format:</source>
        <translation>Format de fichier&#xa0;:</translation>
    </message>
    <message>
        <source>TIFF (8-bit)</source>
        <translation>TIFF (8 bits)</translation>
    </message>
    <message>
        <source>TIFF (16-bit)</source>
        <translation>TIFF (16 bits)</translation>
    </message>
    <message>
        <source>Color Space:</source>
        <translation>Espace colorimétrique&#xa0;:</translation>
    </message>
    <message>
        <source>dpi</source>
        <translation>ppp</translation>
    </message>
    <message>
        <source>Select External Editor</source>
        <translation>Sélectionner un éditeur externe</translation>
    </message>
    <message>
        <source>Applications (* *.sh);; All Files (* *.*)</source>
        <translation>Applications (* *.sh);; Tous les fichiers (* *.*)</translation>
    </message>
</context>
<context>
    <name>FileCommands</name>
    <message>
        <source>All Files (*)</source>
        <translation>Tous les fichiers (*)</translation>
    </message>
    <message>
        <source>Older work queues (*.work)</source>
        <translation>Anciennes files d’attente (*.work)</translation>
    </message>
    <message>
        <source>Select files to open</source>
        <translation>Sélectionner les fichiers à ouvrir</translation>
    </message>
    <message>
        <source>Select a list of keywords</source>
        <translation>Sélectionner une liste de mots-clés</translation>
    </message>
    <message>
        <source>Text Files (*.txt);;All Files (*)</source>
        <translation>Fichiers texte (*.txt);;Tous les fichiers (*)</translation>
    </message>
    <message>
        <source>the catalog can&apos;t be written to</source>
        <translation>impossible d’écrire dans le catalogue</translation>
    </message>
    <message>
        <source>Import Keywords</source>
        <translation>Importer des mots-clés</translation>
    </message>
    <message>
        <source>The keywords of &quot;%1&quot; could not be imported: %2</source>
        <translation>Les mots-clés de «&#xa0;%1&#xa0;» n’ont pas pu être importés&#xa0;: %2</translation>
    </message>
    <message>
        <source>The keywords have been imported. They are suggested as you type.</source>
        <translation>Les mots-clés ont été importés. Ils sont proposés pendant la saisie.</translation>
    </message>
</context>
<context>
    <name>FileDownloadBatch</name>
    <message>
        <source>Download</source>
        <translation>Transférer</translation>
    </message>
</context>
<context>
    <name>FilePrintBatch</name>
    <message>
        <source>Print</source>
        <translation>Imprimer</translation>
    </message>
</context>
<context>
    <name>FileUtils</name>
    <message>
        <source>Yes</source>
        <translation>Oui</translation>
    </message>
    <message>
        <source>Yes to all</source>
        <translation>Oui pour tout</translation>
    </message>
    <message>
        <source>No</source>
        <translation>Non</translation>
    </message>
    <message>
        <source>No to all</source>
        <translation>Non pour tout</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuler</translation>
    </message>
    <message>
        <source>Replace File</source>
        <translation>Remplacer le fichier</translation>
    </message>
    <message>
        <source>Do you want to replace the existing file?</source>
        <translation>Voulez-vous remplacer le fichier existant&#xa0;?</translation>
    </message>
    <message>
        <source>The folder already contains a file named:
 %1</source>
        <translation>Le dossier contient déjà un fichier nommé&#xa0;:
 %1</translation>
    </message>
</context>
<context>
    <name>FilterControls</name>
    <message>
        <source>Filter</source>
        <translation>Filtre</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Note</translation>
    </message>
    <message>
        <source>Label</source>
        <translation>Libellé</translation>
    </message>
    <message>
        <source>Flag</source>
        <translation>Marqueur</translation>
    </message>
    <message>
        <source>Filtering by </source>
        <translation>Filtrage par </translation>
    </message>
    <message>
        <source> or </source>
        <translation> ou </translation>
    </message>
    <message>
        <source> and </source>
        <translation> et </translation>
    </message>
    <message>
        <source>Show Filter Tool</source>
        <translation>Afficher l’outil Filtre</translation>
    </message>
</context>
<context>
    <name>FilterWidget</name>
    <message>
        <source>No stars</source>
        <translation>Sans étoile</translation>
    </message>
    <message>
        <source>1 star</source>
        <translation>1 étoile</translation>
    </message>
    <message>
        <source>2 stars</source>
        <translation>2 étoiles</translation>
    </message>
    <message>
        <source>3 stars</source>
        <translation>3 étoiles</translation>
    </message>
    <message>
        <source>4 stars</source>
        <translation>4 étoiles</translation>
    </message>
    <message>
        <source>5 stars</source>
        <translation>5 étoiles</translation>
    </message>
    <message>
        <source>No label</source>
        <translation>Sans libellé</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rouge</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Jaune</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Vert</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Bleu</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Violet</translation>
    </message>
    <message>
        <source>No flag</source>
        <translation>Sans marqueur</translation>
    </message>
    <message>
        <source>Pick</source>
        <translation>Retenue</translation>
    </message>
    <message>
        <source>Reject</source>
        <translation>Rejetée</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Note</translation>
    </message>
    <message>
        <source>Equals</source>
        <translation>Égal à</translation>
    </message>
    <message>
        <source>Less than or equals</source>
        <translation>Inférieur ou égal à</translation>
    </message>
    <message>
        <source>More than or equals</source>
        <translation>Supérieur ou égal à</translation>
    </message>
    <message>
        <source>Label</source>
        <translation>Libellé</translation>
    </message>
    <message>
        <source>Does not equal</source>
        <translation>Différent de</translation>
    </message>
    <message>
        <source>Flag</source>
        <translation>Marqueur</translation>
    </message>
    <message>
        <source>Always show selected versions</source>
        <translation>Toujours afficher les versions sélectionnées</translation>
    </message>
    <message>
        <source>Require all of the conditions above (uncheck for &apos;any&apos;)</source>
        <translation>Exiger toutes les conditions ci-dessus (décocher pour «&#xa0;n’importe laquelle&#xa0;»)</translation>
    </message>
</context>
<context>
    <name>FixedFormatWidget</name>
    <message>
        <source>Other</source>
        <translation>Autre</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>Taille</translation>
    </message>
    <message>
        <source>Width</source>
        <translation>Largeur</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>Hauteur</translation>
    </message>
    <message>
        <source>Spacing</source>
        <translation>Espacement</translation>
    </message>
</context>
<context>
    <name>FolderImportAsset</name>
    <message>
        <source>Scan</source>
        <translation>Analyser</translation>
    </message>
    <message>
        <source>Import</source>
        <translation>Importer</translation>
    </message>
    <message>
        <source>The import settings are damaged. No photos were changed.</source>
        <translation>Les réglages d’importation sont endommagés. Aucune photo n’a été touchée.</translation>
    </message>
    <message>
        <source>The batch %1 that should receive the photos does not exist. Nothing was imported.</source>
        <translation>Le lot %1 qui devait recevoir les photos n’existe pas. Rien n’a été importé.</translation>
    </message>
    <message>
        <source>The catalog folder that should receive the photos no longer exists. Nothing was imported.</source>
        <translation>Le catalogue ne contient plus le dossier qui devait recevoir les photos. Rien n’a été importé.</translation>
    </message>
    <message>
        <source>The folder %1 doesn&apos;t exist. Nothing was imported.</source>
        <translation>Le dossier %1 n’existe pas. Rien n’a été importé.</translation>
    </message>
    <message>
        <source>and %1 more</source>
        <translation>et %1 de plus</translation>
    </message>
    <message>
        <source>These files were not imported:</source>
        <translation>Ces fichiers n’ont pas été importés&#xa0;:</translation>
    </message>
    <message>
        <source>Unable to move file to Library.
</source>
        <translation>Impossible de déplacer le fichier vers la bibliothèque.
</translation>
    </message>
    <message>
        <source>Unable to copy file to Library.
</source>
        <translation>Impossible de copier le fichier vers la bibliothèque.
</translation>
    </message>
    <message>
        <source>Importing folder: </source>
        <translation>Importation du dossier&#xa0;: </translation>
    </message>
    <message>
        <source>Retry</source>
        <translation>Réessayer</translation>
    </message>
    <message>
        <source>Ignore</source>
        <translation>Ignorer</translation>
    </message>
    <message>
        <source>Abort</source>
        <translation>Abandonner</translation>
    </message>
    <message>
        <source>The disk with %1 is full. The import waits until you free some space there. If you stop it now, it continues the next time Glintmark starts.</source>
        <translation>Le disque contenant %1 est plein. L’importation attend que vous y fassiez de la place. Si vous l’arrêtez maintenant, elle reprendra au prochain démarrage de Glintmark.</translation>
    </message>
    <message>
        <source>Stop</source>
        <translation>Arrêter</translation>
    </message>
    <message>
        <source>The folder %1 can&apos;t be created.</source>
        <translation>Le dossier %1 ne peut pas être créé.</translation>
    </message>
    <message>
        <source>Its folder can&apos;t be added to the catalog.</source>
        <translation>Son dossier ne peut pas être ajouté au catalogue.</translation>
    </message>
    <message>
        <source>It can&apos;t be added to the catalog.</source>
        <translation>Il ne peut pas être ajouté au catalogue.</translation>
    </message>
    <message>
        <source>The folder can&apos;t be read.</source>
        <translation>Le dossier ne peut pas être lu.</translation>
    </message>
    <message>
        <source>Files of this kind can&apos;t be opened.</source>
        <translation>Les fichiers de ce type ne peuvent pas être ouverts.</translation>
    </message>
    <message>
        <source>The file can&apos;t be opened: %1</source>
        <translation>Le fichier ne peut pas être ouvert&#xa0;: %1</translation>
    </message>
    <message>
        <source>Photos of this kind can&apos;t be read.</source>
        <translation>Les photos de ce type ne peuvent pas être lues.</translation>
    </message>
    <message>
        <source>The file can&apos;t be read.</source>
        <translation>Le fichier ne peut pas être lu.</translation>
    </message>
    <message>
        <source>The image size, %1 x %2, isn&apos;t supported.</source>
        <translation>La taille de l’image, %1 x %2, n’est pas prise en charge.</translation>
    </message>
    <message>
        <source>There is not enough memory to read it.</source>
        <translation>La mémoire est insuffisante pour le lire.</translation>
    </message>
    <message>
        <source>Changed by another program</source>
        <translation>Modifié par un autre programme</translation>
    </message>
    <message>
        <source>The catalog can&apos;t read it.</source>
        <translation>Le catalogue ne peut pas le lire.</translation>
    </message>
    <message>
        <source>It has changed and can no longer be read.</source>
        <translation>Il a changé et ne peut plus être lu.</translation>
    </message>
    <message>
        <source>Its sidecar file can&apos;t be read.</source>
        <translation>Son fichier annexe ne peut pas être lu.</translation>
    </message>
    <message>
        <source>The file is gone.</source>
        <translation>Le fichier a disparu.</translation>
    </message>
    <message>
        <source>The file could not be copied.</source>
        <translation>Le fichier n’a pas pu être copié.</translation>
    </message>
    <message>
        <source>The file belongs to a catalog. Move it in the Catalogs panel instead.</source>
        <translation>Le fichier appartient à un catalogue. Déplacez-le dans le panneau Catalogues.</translation>
    </message>
    <message>
        <source>Its name can&apos;t be read. Rename it first.</source>
        <translation>Son nom est illisible. Renommez-le d’abord.</translation>
    </message>
</context>
<context>
    <name>FolderShortcuts</name>
    <message>
        <source>Folder Shortcuts</source>
        <translation>Raccourcis de dossiers</translation>
    </message>
    <message>
        <source>A folder with such a name can&apos;t have a shortcut: %1</source>
        <translation>Un dossier portant un tel nom ne peut pas avoir de raccourci&#xa0;: %1</translation>
    </message>
    <message>
        <source>The folder shortcuts could not be saved: %1</source>
        <translation>Les raccourcis de dossiers n’ont pas pu être enregistrés&#xa0;: %1</translation>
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
        <translation>Réduire</translation>
    </message>
    <message>
        <source>Maximize</source>
        <translation>Agrandir</translation>
    </message>
    <message>
        <source>Restore</source>
        <translation>Restaurer</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Fermer</translation>
    </message>
</context>
<context>
    <name>GeneralPreferencesWidget</name>
    <message>
        <source>General </source>
        <translation>Général </translation>
    </message>
    <message>
        <source>Language *</source>
        <translation>Langue *</translation>
    </message>
    <message>
        <source>English</source>
        <translation>Anglais</translation>
    </message>
    <message>
        <source>German</source>
        <translation>Allemand</translation>
    </message>
    <message>
        <source>French</source>
        <translation>Français</translation>
    </message>
    <message>
        <source>Italian</source>
        <translation>Italien</translation>
    </message>
    <message>
        <source>Dutch</source>
        <translation>Néerlandais</translation>
    </message>
    <message>
        <source>Japanese</source>
        <translation>Japonais</translation>
    </message>
    <message>
        <source>User Folder Location *</source>
        <translation>Emplacement du dossier utilisateur *</translation>
    </message>
    <message>
        <source>Choose a storage location for Glintmark 2 user data</source>
        <translation>Choisir un emplacement pour les données utilisateur de Glintmark 2</translation>
    </message>
    <message>
        <source>Default Catalog Location *</source>
        <translation>Emplacement par défaut des catalogues *</translation>
    </message>
    <message>
        <source>Choose a default location for Glintmark 2 Catalogs</source>
        <translation>Choisir un emplacement par défaut pour les catalogues Glintmark 2</translation>
    </message>
    <message>
        <source>Default sample size for tools</source>
        <translation>Taille d’échantillon par défaut des outils</translation>
    </message>
    <message>
        <source>Radius around tool pointer</source>
        <translation>Rayon autour du pointeur de l’outil</translation>
    </message>
    <message>
        <source>Large</source>
        <translation>Grande</translation>
    </message>
    <message>
        <source>Medium</source>
        <translation>Moyenne</translation>
    </message>
    <message>
        <source>Small</source>
        <translation>Petite</translation>
    </message>
    <message>
        <source>Allow automatic Glintmark .xmp creation for photos in Catalogs</source>
        <translation>Autoriser la création automatique de fichiers .xmp Glintmark pour les photos des catalogues</translation>
    </message>
    <message>
        <source>Allow Glintmark 2 to create Glintmark .xmp files for photos that are in Catalogs.</source>
        <translation>Autoriser Glintmark 2 à créer des fichiers .xmp Glintmark pour les photos des catalogues.</translation>
    </message>
    <message>
        <source>Allow Glintmark 2 to check for program updates on startup</source>
        <translation>Autoriser Glintmark 2 à rechercher des mises à jour au démarrage</translation>
    </message>
    <message>
        <source>Open collapsed panels by positioning the pointer over them *</source>
        <translation>Ouvrir les panneaux réduits en plaçant le pointeur dessus *</translation>
    </message>
    <message>
        <source>Allow collapsed panels to open when you hover over the side panel tabs.</source>
        <translation>Permet aux panneaux réduits de s’ouvrir lorsque vous survolez les onglets des panneaux latéraux.</translation>
    </message>
    <message>
        <source>Delay pointer action (seconds)</source>
        <translation>Délai d’action du pointeur (secondes)</translation>
    </message>
    <message>
        <source>Time delay before areas of the application activate when the pointer is positioned over them (hover).</source>
        <translation>Délai avant l’activation des zones de l’application lorsque le pointeur est placé dessus (survol).</translation>
    </message>
    <message>
        <source>Re-enable all warning dialogs</source>
        <translation>Réactiver tous les avertissements</translation>
    </message>
    <message>
        <source>&lt;p&gt;Warning dialogs can be deactivated.  Press this button to re-enable all warnings.&lt;/p&gt;</source>
        <translation>&lt;p&gt;Les avertissements peuvent être désactivés. Cliquez sur ce bouton pour les réactiver tous.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Reset default files *</source>
        <translation>Réinitialiser les fichiers par défaut *</translation>
    </message>
    <message>
        <source>&lt;p&gt;Restore the default settings, including batches, presets, and other application settings.  This does not affect batches and settings that you have created.&lt;/p&gt;</source>
        <translation>&lt;p&gt;Rétablit les réglages par défaut, y compris les lots, les préréglages et d’autres réglages de l’application. Les lots et les réglages que vous avez créés ne sont pas touchés.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Browse...</source>
        <translation>Parcourir...</translation>
    </message>
    <message>
        <source>Language Changed</source>
        <translation>Langue modifiée</translation>
    </message>
    <message>
        <source>Please restart the application to apply the language changes.</source>
        <translation>Redémarrez l’application pour appliquer le changement de langue.</translation>
    </message>
    <message>
        <source>Cancel Language Change</source>
        <translation>Annuler le changement de langue</translation>
    </message>
    <message>
        <source>Restart Now</source>
        <translation>Redémarrer maintenant</translation>
    </message>
    <message>
        <source>No update server is set up for this copy of Glintmark 2.</source>
        <translation>Aucun serveur de mises à jour n’est configuré pour cette copie de Glintmark 2.</translation>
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
        <translation>Chargement de l’aide, veuillez patienter.</translation>
    </message>
    <message>
        <source>Help</source>
        <translation>Aide</translation>
    </message>
    <message>
        <source>The help is not installed.</source>
        <translation>L’aide n’est pas installée.</translation>
    </message>
    <message>
        <source>Could not open a web browser to show %1</source>
        <translation>Aucun navigateur Web n’a pu être démarré pour afficher %1</translation>
    </message>
</context>
<context>
    <name>HelpCommands</name>
    <message>
        <source>Glintmark 2 Learning Center</source>
        <translation>Centre d’apprentissage Glintmark 2</translation>
    </message>
    <message>
        <source>No learning center is set up for this copy of Glintmark 2.</source>
        <translation>Aucun centre d’apprentissage n’est configuré pour cette copie de Glintmark 2.</translation>
    </message>
</context>
<context>
    <name>Histogram</name>
    <message>
        <source>Histogram</source>
        <translation>Histogramme</translation>
    </message>
</context>
<context>
    <name>HotkeyDialog</name>
    <message>
        <source>none</source>
        <translation>aucun</translation>
    </message>
    <message>
        <source>Set shortcut</source>
        <translation>Définir le raccourci</translation>
    </message>
    <message>
        <source>New shortcut:</source>
        <translation>Nouveau raccourci&#xa0;:</translation>
    </message>
    <message>
        <source>Ctrl+</source>
        <translation>Ctrl+</translation>
    </message>
    <message>
        <source>Alt+</source>
        <translation>Alt+</translation>
    </message>
    <message>
        <source>Shift+</source>
        <translation>Maj+</translation>
    </message>
    <message>
        <source> (already in use)</source>
        <translation> (déjà utilisé)</translation>
    </message>
</context>
<context>
    <name>IPropertyCell</name>
    <message>
        <source>no suggestions available</source>
        <translation>aucune suggestion disponible</translation>
    </message>
</context>
<context>
    <name>ImageItem</name>
    <message>
        <source>The file can&apos;t be read: this is only its preview.</source>
        <translation>Le fichier ne peut pas être lu&#xa0;: ceci n’est que son aperçu.</translation>
    </message>
    <message>
        <source>The file is damaged: a part of the picture is missing.</source>
        <translation>Le fichier est endommagé&#xa0;: une partie de l’image manque.</translation>
    </message>
    <message>
        <source>No Image Available</source>
        <translation>Aucune image disponible</translation>
    </message>
    <message>
        <source>Add Circular Region</source>
        <translation>Ajouter une zone circulaire</translation>
    </message>
    <message>
        <source>Add Polygonal Region</source>
        <translation>Ajouter une zone polygonale</translation>
    </message>
    <message>
        <source>Add Curved Region</source>
        <translation>Ajouter une zone courbe</translation>
    </message>
    <message>
        <source>Add Brush Region</source>
        <translation>Ajouter une zone au pinceau</translation>
    </message>
    <message>
        <source>Add Adjust or Heal/Clone layer to start.</source>
        <translation>Pour commencer, ajoutez un calque Ajuster ou Corriger/Cloner.</translation>
    </message>
    <message>
        <source>Region Limit</source>
        <translation>Limite de zones</translation>
    </message>
    <message>
        <source>You&apos;ve reached the maximum number of regions allowed.</source>
        <translation>Vous avez atteint le nombre maximal de zones autorisé.</translation>
    </message>
    <message>
        <source>Set Click White Balance</source>
        <translation>Définir la balance des blancs à la pipette</translation>
    </message>
    <message>
        <source>Set Curves White Point</source>
        <translation>Définir le point blanc des courbes</translation>
    </message>
    <message>
        <source>Set Curves Black Point</source>
        <translation>Définir le point noir des courbes</translation>
    </message>
    <message>
        <source>Set Curves Gray Point</source>
        <translation>Définir le point gris des courbes</translation>
    </message>
    <message>
        <source>Add Point</source>
        <translation>Ajouter un point</translation>
    </message>
    <message>
        <source>This layer is switched off.</source>
        <translation>Ce calque est désactivé.</translation>
    </message>
    <message>
        <source>Heal and clone with circles, polygons or curves.</source>
        <translation>Corrigez et clonez avec des cercles, des polygones ou des courbes.</translation>
    </message>
    <message>
        <source>Too dark to tell: click a lighter grey.</source>
        <translation>Trop sombre pour en juger&#xa0;: cliquez sur un gris plus clair.</translation>
    </message>
    <message>
        <source>Colors can&apos;t be changed in this layer.</source>
        <translation>Les couleurs ne peuvent pas être modifiées dans ce calque.</translation>
    </message>
    <message>
        <source>The file can&apos;t be read, and there is no preview of it.</source>
        <translation>Le fichier ne peut pas être lu, et il n’en existe aucun aperçu.</translation>
    </message>
</context>
<context>
    <name>ImportDialog</name>
    <message>
        <source>Begin Import</source>
        <translation>Lancer l’importation</translation>
    </message>
    <message>
        <source>Include images from subfolders</source>
        <translation>Inclure les images des sous-dossiers</translation>
    </message>
    <message>
        <source>Apply Import Settings</source>
        <translation>Appliquer les réglages d’importation</translation>
    </message>
    <message>
        <source>Import Photos</source>
        <translation>Importer des photos</translation>
    </message>
    <message>
        <source>Source Folder:</source>
        <translation>Dossier source&#xa0;:</translation>
    </message>
    <message>
        <source>Import into Catalog:</source>
        <translation>Importer dans le catalogue&#xa0;:</translation>
    </message>
    <message>
        <source>Import the selected folder and all subfolders</source>
        <translation>Importer le dossier sélectionné et tous ses sous-dossiers</translation>
    </message>
    <message>
        <source>Type keywords that you want to apply to your images when they are imported.

Use a semicolon &quot;;&quot; to create a sublevel, like &quot;Weddings;Bride&quot;</source>
        <translation>Saisissez les mots-clés à appliquer à vos images lors de l’importation.

Utilisez un point-virgule «&#xa0;;&#xa0;» pour créer un sous-niveau, par exemple «&#xa0;Mariages;Mariée&#xa0;»</translation>
    </message>
    <message>
        <source>Keywords:</source>
        <translation>Mots-clés&#xa0;:</translation>
    </message>
    <message>
        <source>Presets:</source>
        <translation>Préréglages&#xa0;:</translation>
    </message>
    <message>
        <source>Select a directory to import from</source>
        <translation>Sélectionner un dossier à importer</translation>
    </message>
    <message>
        <source>(Selected files)</source>
        <translation>(Fichiers sélectionnés)</translation>
    </message>
    <message>
        <source>(No folder selected)</source>
        <translation>(Aucun dossier sélectionné)</translation>
    </message>
    <message>
        <source>Choose Location</source>
        <translation>Choisir un emplacement</translation>
    </message>
    <message>
        <source>The photos stay where they are. The catalog remembers where that is.</source>
        <translation>Les photos restent où elles sont. Le catalogue mémorise leur emplacement.</translation>
    </message>
    <message>
        <source>At least one catalog must be open for you to import images into.

You can open an existing catalog by using the File-&gt;Open Catalog menu option or you can create a new catalog by using the File-&gt;New Catalog menu option.</source>
        <translation>Au moins un catalogue doit être ouvert pour que vous puissiez y importer des images.

Vous pouvez ouvrir un catalogue existant avec le menu Fichier &gt; Ouvrir un catalogue ou en créer un avec le menu Fichier &gt; Nouveau catalogue.</translation>
    </message>
    <message>
        <source>These photos are on a memory card and stay there. If you erase the card, they are lost. To copy them to your disk, use File &gt; Download...</source>
        <translation>Ces photos sont sur une carte mémoire et y restent&#xa0;: une fois la carte vidée, elles sont perdues. Pour les copier sur votre disque, utilisez Fichier &gt; Transférer...</translation>
    </message>
    <message>
        <source>Select a folder containing photos that you want to import into a catalog.</source>
        <translation>Sélectionnez un dossier contenant les photos à importer dans un catalogue.</translation>
    </message>
    <message>
        <source>Importing from </source>
        <translation>Importation depuis </translation>
    </message>
    <message>
        <source>Import cancelled</source>
        <translation>Importation annulée</translation>
    </message>
</context>
<context>
    <name>ImportManager</name>
    <message>
        <source>Import</source>
        <translation>Importer</translation>
    </message>
    <message>
        <source>An import into the catalog %1 has failed: %2 of %3 files are missing.</source>
        <translation>Une importation dans le catalogue %1 a échoué&#xa0;: %2 fichiers sur %3 manquent.</translation>
    </message>
</context>
<context>
    <name>InputProfile</name>
    <message>
        <source>Custom Input Profile</source>
        <translation>Profil d’entrée personnalisé</translation>
    </message>
    <message>
        <source>Select a color profile.</source>
        <translation>Sélectionnez un profil de couleur.</translation>
    </message>
</context>
<context>
    <name>InputProfileWidget</name>
    <message>
        <source>Enable Camera Profile</source>
        <translation>Activer le profil de l’appareil</translation>
    </message>
    <message>
        <source>Disable Camera Profile</source>
        <translation>Désactiver le profil de l’appareil</translation>
    </message>
    <message>
        <source>Set Camera Profile: %1</source>
        <translation>Définir le profil de l’appareil&#xa0;: %1</translation>
    </message>
    <message>
        <source>Select a Profile</source>
        <translation>Sélectionner un profil</translation>
    </message>
    <message>
        <source>Color Profiles (*.icc *.icm)</source>
        <translation>Profils de couleur (*.icc *.icm)</translation>
    </message>
    <message>
        <source>Unable to open file.</source>
        <translation>Impossible d’ouvrir le fichier.</translation>
    </message>
    <message>
        <source>Unable to read the selected file (%1). Please check the file permissions.</source>
        <translation>Impossible de lire le fichier sélectionné (%1). Vérifiez les autorisations du fichier.</translation>
    </message>
    <message>
        <source>Invalid ICC Profile.</source>
        <translation>Profil ICC non valide.</translation>
    </message>
    <message>
        <source>The selected profile is not a valid ICC profile.</source>
        <translation>Le profil sélectionné n’est pas un profil ICC valide.</translation>
    </message>
    <message>
        <source>Unable to copy profile.</source>
        <translation>Impossible de copier le profil.</translation>
    </message>
    <message>
        <source>The profile could not be copied to the User Profiles folder:

 %1
Please check the file permissions.</source>
        <translation>Le profil n’a pas pu être copié dans le dossier des profils utilisateur&#xa0;:

 %1
Vérifiez les autorisations du fichier.</translation>
    </message>
</context>
<context>
    <name>JobNamePrompt</name>
    <message>
        <source>Reset job sequence</source>
        <translation>Réinitialiser la séquence du travail</translation>
    </message>
    <message>
        <source>Select a Job Name</source>
        <translation>Sélectionner un nom de travail</translation>
    </message>
    <message>
        <source>Job Name</source>
        <translation>Nom du travail</translation>
    </message>
</context>
<context>
    <name>KeywordSets</name>
    <message>
        <source>Keyword Sets</source>
        <translation>Jeux de mots-clés</translation>
    </message>
</context>
<context>
    <name>KeywordSettingsWidget</name>
    <message>
        <source>Keywords, separated by commas</source>
        <translation>Mots-clés, séparés par des virgules</translation>
    </message>
    <message>
        <source>Green: only the photo that is shown has it. Red: some of the selected photos have it.</source>
        <translation>Vert&#xa0;: seule la photo affichée l’a. Rouge&#xa0;: certaines des photos sélectionnées l’ont.</translation>
    </message>
    <message>
        <source>Add/Remove MetaData</source>
        <translation>Ajouter/Supprimer des métadonnées</translation>
    </message>
</context>
<context>
    <name>KeywordShortcuts</name>
    <message>
        <source>keyword shortcut</source>
        <translation>raccourci du mot-clé</translation>
    </message>
    <message>
        <source>Set shortcut</source>
        <translation>Définir le raccourci</translation>
    </message>
    <message>
        <source>Replace existing shortcut?</source>
        <translation>Remplacer le raccourci existant&#xa0;?</translation>
    </message>
    <message>
        <source>This shortcut is already assigned to %1</source>
        <translation>Ce raccourci est déjà attribué à %1</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>Remplacer</translation>
    </message>
</context>
<context>
    <name>Keywords</name>
    <message>
        <source>Keywords</source>
        <translation>Mots-clés</translation>
    </message>
</context>
<context>
    <name>LabelPopup</name>
    <message>
        <source>Label: </source>
        <translation>Libellé&#xa0;: </translation>
    </message>
    <message>
        <source>Set Label: </source>
        <translation>Définir le libellé&#xa0;: </translation>
    </message>
    <message>
        <source>None</source>
        <translation>Aucun</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rouge</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Jaune</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Vert</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Bleu</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Violet</translation>
    </message>
</context>
<context>
    <name>LayerChooser</name>
    <message>
        <source>Select Current Layer</source>
        <translation>Sélectionner le calque actuel</translation>
    </message>
    <message>
        <source>Main Layer</source>
        <translation>Calque principal</translation>
    </message>
</context>
<context>
    <name>LayerContextView</name>
    <message>
        <source>Opacity</source>
        <translation>Opacité</translation>
    </message>
    <message>
        <source>Layer Opacity</source>
        <translation>Opacité du calque</translation>
    </message>
</context>
<context>
    <name>LensCorrection</name>
    <message>
        <source>Lens Correction</source>
        <translation>Correction d’objectif</translation>
    </message>
    <message>
        <source>Correct Distortion</source>
        <translation>Corriger la distorsion</translation>
    </message>
    <message>
        <source>Make</source>
        <translation>Marque</translation>
    </message>
    <message>
        <source>Model</source>
        <translation>Modèle</translation>
    </message>
    <message>
        <source>Lens</source>
        <translation>Objectif</translation>
    </message>
    <message>
        <source>Focal Length</source>
        <translation>Focale</translation>
    </message>
    <message>
        <source> mm</source>
        <translation> mm</translation>
    </message>
    <message>
        <source>Take camera, lens and focal length from the file</source>
        <translation>Lire l’appareil, l’objectif et la focale dans le fichier</translation>
    </message>
    <message>
        <source>Recognize Lens</source>
        <translation>Détecter l’objectif</translation>
    </message>
    <message>
        <source>For lenses without a profile: barrel to pincushion</source>
        <translation>Pour les objectifs sans profil&#xa0;: du barillet au coussinet</translation>
    </message>
    <message>
        <source>Distortion</source>
        <translation>Distorsion</translation>
    </message>
    <message>
        <source>Enlarge the photo until no edge is empty</source>
        <translation>Agrandir la photo jusqu’à ce qu’aucun bord ne soit vide</translation>
    </message>
    <message>
        <source>Fill the Frame</source>
        <translation>Remplir le cadre</translation>
    </message>
    <message>
        <source>Correct Color Fringes</source>
        <translation>Corriger les franges</translation>
    </message>
    <message>
        <source>Red / Cyan</source>
        <translation>Rouge / cyan</translation>
    </message>
    <message>
        <source>Blue / Yellow</source>
        <translation>Bleu / jaune</translation>
    </message>
</context>
<context>
    <name>LocalContrast</name>
    <message>
        <source>Local Contrast</source>
        <translation>Contraste local</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Force</translation>
    </message>
    <message>
        <source>Radius</source>
        <translation>Rayon</translation>
    </message>
</context>
<context>
    <name>LooseFilesAsset</name>
    <message>
        <source>It can&apos;t be added to the catalog.</source>
        <translation>Il ne peut pas être ajouté au catalogue.</translation>
    </message>
    <message>
        <source>The file can&apos;t be read.</source>
        <translation>Le fichier ne peut pas être lu.</translation>
    </message>
</context>
<context>
    <name>Metadata</name>
    <message>
        <source>Metadata</source>
        <translation>Métadonnées</translation>
    </message>
</context>
<context>
    <name>MissingFile</name>
    <message>
        <source>The file isn&apos;t in its folder any more.</source>
        <translation>Le fichier n’est plus dans son dossier.</translation>
    </message>
    <message>
        <source>The file isn&apos;t there. Connect its disk.</source>
        <translation>Le fichier est introuvable. Connectez son disque.</translation>
    </message>
    <message>
        <source>The file isn&apos;t there. Connect its disk or, if its folder was renamed or moved, choose &quot;Set Movable Paths...&quot; in the menu of the folder.</source>
        <translation>Le fichier est introuvable. Connectez son disque ou, si son dossier a été renommé ou déplacé, choisissez «&#xa0;Définir les chemins mobiles...&#xa0;» dans le menu du dossier.</translation>
    </message>
</context>
<context>
    <name>MoveContainerCommand</name>
    <message>
        <source>Move Folder</source>
        <translation>Déplacer le dossier</translation>
    </message>
    <message>
        <source>Are you sure you want to move the selected folder?</source>
        <translation>Voulez-vous vraiment déplacer le dossier sélectionné&#xa0;?</translation>
    </message>
    <message>
        <source>Moving a folder in your catalog will also move the associated files on your drive/computer.</source>
        <translation>Déplacer un dossier de votre catalogue déplace aussi les fichiers associés sur votre disque/ordinateur.</translation>
    </message>
    <message>
        <source>Move</source>
        <translation>Déplacer</translation>
    </message>
    <message>
        <source>Cancelling move catalog folder</source>
        <translation>Annulation du déplacement du dossier de catalogue</translation>
    </message>
    <message>
        <source>Its photos are stored outside the catalog and stay where they are. Only their place in the catalog changes.</source>
        <translation>Ses photos se trouvent hors du catalogue et y restent&#xa0;: seul le catalogue les montre à un autre endroit.</translation>
    </message>
    <message>
        <source>Unable to move the catalog folder</source>
        <translation>Impossible de déplacer le dossier de catalogue</translation>
    </message>
</context>
<context>
    <name>MultiImageView</name>
    <message>
        <source>Image</source>
        <translation>Image</translation>
    </message>
    <message>
        <source>Selection</source>
        <translation>Sélection</translation>
    </message>
    <message numerus="yes">
        <source>and %n others...</source>
        <translation>
            <numerusform>et %n autre...</numerusform>
            <numerusform>et %n autres...</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>NamedSetModel</name>
    <message>
        <source>New Set</source>
        <translation>Nouveau jeu</translation>
    </message>
</context>
<context>
    <name>NewBatchSettingsDialog</name>
    <message>
        <source>Batch Settings</source>
        <translation>Réglages du lot</translation>
    </message>
    <message>
        <source>Beside each photo</source>
        <translation>À côté de chaque photo</translation>
    </message>
    <message>
        <source>In one folder</source>
        <translation>Dans un seul dossier</translation>
    </message>
    <message>
        <source>Ask every time</source>
        <translation>Toujours demander</translation>
    </message>
    <message>
        <source>Ask once</source>
        <translation>Demander une fois</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Nom</translation>
    </message>
    <message>
        <source>Destination</source>
        <translation>Destination</translation>
    </message>
    <message>
        <source>Folder</source>
        <translation>Dossier</translation>
    </message>
    <message>
        <source>Image File</source>
        <translation>Fichier image</translation>
    </message>
    <message>
        <source>Web Gallery</source>
        <translation>Galerie Web</translation>
    </message>
    <message>
        <source>Copy of the Original</source>
        <translation>Copie de l’original</translation>
    </message>
    <message>
        <source>the photo&apos;s own folder</source>
        <translation>le dossier de la photo</translation>
    </message>
    <message>
        <source>proposed when asked</source>
        <translation>proposé à la demande</translation>
    </message>
    <message>
        <source>Remove this output</source>
        <translation>Supprimer cette sortie</translation>
    </message>
    <message>
        <source>Export</source>
        <translation>Exporter</translation>
    </message>
    <message>
        <source>Download</source>
        <translation>Transférer</translation>
    </message>
    <message>
        <source>Always the same folder</source>
        <translation>Toujours le même dossier</translation>
    </message>
    <message>
        <source>Photos from</source>
        <translation>Photos de</translation>
    </message>
    <message>
        <source>New batch &apos;%1&apos;</source>
        <translation>Nouveau lot «&#xa0;%1&#xa0;»</translation>
    </message>
    <message>
        <source>new queue</source>
        <translation>nouveau lot</translation>
    </message>
</context>
<context>
    <name>NewSettingsLocationDialog</name>
    <message>
        <source>The folder &quot;%1&quot; cannot be created or written to. Please choose another one.</source>
        <translation>Impossible de créer le dossier «&#xa0;%1&#xa0;» ou d’y écrire. Choisissez-en un autre.</translation>
    </message>
    <message>
        <source>Choose Glintmark 2 settings location</source>
        <translation>Choisir l’emplacement des réglages de Glintmark 2</translation>
    </message>
    <message>
        <source>Choose default catalog location</source>
        <translation>Choisir l’emplacement par défaut des catalogues</translation>
    </message>
</context>
<context>
    <name>NewVersionCommand</name>
    <message>
        <source>New Version</source>
        <translation>Nouvelle version</translation>
    </message>
</context>
<context>
    <name>NoiseRemoval</name>
    <message>
        <source>Noise Removal</source>
        <translation>Réduction du bruit</translation>
    </message>
    <message>
        <source>Remove Noise</source>
        <translation>Réduire le bruit</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Force</translation>
    </message>
    <message>
        <source>Keep Detail</source>
        <translation>Garder le détail</translation>
    </message>
</context>
<context>
    <name>NxMFormatWidget</name>
    <message>
        <source>Columns</source>
        <translation>Colonnes</translation>
    </message>
    <message>
        <source>Rows</source>
        <translation>Lignes</translation>
    </message>
    <message>
        <source>Spacing</source>
        <translation>Espacement</translation>
    </message>
    <message>
        <source>Best fit</source>
        <translation>Ajust. optimal</translation>
    </message>
</context>
<context>
    <name>OutputPage</name>
    <message>
        <source>Make this output</source>
        <translation>Créer cette sortie</translation>
    </message>
    <message>
        <source>the photo&apos;s name</source>
        <translation>le nom de la photo</translation>
    </message>
    <message>
        <source>File name</source>
        <translation>Nom de fichier</translation>
    </message>
    <message>
        <source>Subfolder</source>
        <translation>Sous-dossier</translation>
    </message>
    <message>
        <source>Ask for the job name every time</source>
        <translation>Toujours demander le nom du travail</translation>
    </message>
    <message>
        <source>Replace existing files</source>
        <translation>Remplacer les fichiers existants</translation>
    </message>
    <message>
        <source>Presets...</source>
        <translation>Préréglages...</translation>
    </message>
    <message>
        <source>Presets</source>
        <translation>Préréglages</translation>
    </message>
    <message>
        <source>JPEG</source>
        <translation>JPEG</translation>
    </message>
    <message>
        <source>TIFF, 8 bits</source>
        <translation>TIFF, 8 bits</translation>
    </message>
    <message>
        <source>TIFF, 16 bits</source>
        <translation>TIFF, 16 bits</translation>
    </message>
    <message>
        <source>PNG, 8 bits</source>
        <translation>PNG, 8 bits</translation>
    </message>
    <message>
        <source>PNG, 16 bits</source>
        <translation>PNG, 16 bits</translation>
    </message>
    <message>
        <source>Format</source>
        <translation>Format</translation>
    </message>
    <message>
        <source>Quality</source>
        <translation>Qualité</translation>
    </message>
    <message>
        <source>Embed</source>
        <translation>Inclure</translation>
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
        <translation>Taille d’origine</translation>
    </message>
    <message>
        <source>Resize Width/Height</source>
        <translation>Redim. largeur/hauteur</translation>
    </message>
    <message>
        <source>Resize Long/Short</source>
        <translation>Redim. long/court</translation>
    </message>
    <message>
        <source>any</source>
        <translation>libre</translation>
    </message>
    <message>
        <source>Do not enlarge</source>
        <translation>Ne pas agrandir</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>Taille</translation>
    </message>
    <message>
        <source>Rendering</source>
        <translation>Rendu</translation>
    </message>
    <message>
        <source>Normal</source>
        <translation>Normal</translation>
    </message>
    <message>
        <source>Proof (half size)</source>
        <translation>Brouillon (demi-taille)</translation>
    </message>
    <message>
        <source> dpi</source>
        <translation> ppp</translation>
    </message>
    <message>
        <source>Resolution</source>
        <translation>Résolution</translation>
    </message>
    <message>
        <source>Sharpening...</source>
        <translation>Netteté...</translation>
    </message>
    <message>
        <source>Open in...</source>
        <translation>Ouvrir dans...</translation>
    </message>
    <message>
        <source>Afterwards</source>
        <translation>Ensuite</translation>
    </message>
    <message>
        <source>Thumbnails</source>
        <translation>Vignettes</translation>
    </message>
    <message>
        <source>Previews</source>
        <translation>Aperçus</translation>
    </message>
    <message>
        <source>Style</source>
        <translation>Style</translation>
    </message>
    <message>
        <source>Columns</source>
        <translation>Colonnes</translation>
    </message>
    <message>
        <source>Row</source>
        <translation>Ligne</translation>
    </message>
    <message>
        <source>Grid</source>
        <translation>Grille</translation>
    </message>
    <message>
        <source>Title</source>
        <translation>Titre</translation>
    </message>
    <message>
        <source>Heading</source>
        <translation>En-tête</translation>
    </message>
    <message>
        <source>Show metadata</source>
        <translation>Afficher les métadonnées</translation>
    </message>
    <message>
        <source>Metadata set</source>
        <translation>Jeu de métadonnées</translation>
    </message>
    <message>
        <source>Names under thumbnails</source>
        <translation>Noms sous les vignettes</translation>
    </message>
    <message>
        <source>Move instead of copying</source>
        <translation>Déplacer au lieu de copier</translation>
    </message>
    <message>
        <source>Import into a catalog</source>
        <translation>Importer dans un catalogue</translation>
    </message>
    <message>
        <source>Ask every time</source>
        <translation>Toujours demander</translation>
    </message>
    <message>
        <source>Catalog</source>
        <translation>Catalogue</translation>
    </message>
    <message>
        <source>none</source>
        <translation>aucun</translation>
    </message>
    <message>
        <source>Camera and exposure</source>
        <translation>Appareil et exposition</translation>
    </message>
</context>
<context>
    <name>OutputSharpeningDialog</name>
    <message>
        <source>Enable</source>
        <translation>Activer</translation>
    </message>
    <message>
        <source>Output Sharpening</source>
        <translation>Netteté de sortie</translation>
    </message>
    <message>
        <source>Amount</source>
        <translation>Gain</translation>
    </message>
    <message>
        <source>Unsharp Mask amount</source>
        <translation>Gain du masque flou</translation>
    </message>
    <message>
        <source>Radius</source>
        <translation>Rayon</translation>
    </message>
    <message>
        <source>Unsharp Mask radius</source>
        <translation>Rayon du masque flou</translation>
    </message>
    <message>
        <source>Threshold</source>
        <translation>Seuil</translation>
    </message>
    <message>
        <source>Unsharp Mask threshold</source>
        <translation>Seuil du masque flou</translation>
    </message>
    <message>
        <source>Apply Output Sharpening</source>
        <translation>Appliquer la netteté de sortie</translation>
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
        <translation>Rogner</translation>
    </message>
    <message>
        <source>Scale reduce</source>
        <translation>Réduire</translation>
    </message>
</context>
<context>
    <name>PagePreview</name>
    <message>
        <source>This size doesn&apos;t fit on the paper.</source>
        <translation>Ce format ne tient pas sur le papier.</translation>
    </message>
</context>
<context>
    <name>PathField</name>
    <message>
        <source>Choose a folder</source>
        <translation>Choisir un dossier</translation>
    </message>
</context>
<context>
    <name>PerformancePreferencesWidget</name>
    <message>
        <source>For Thrill-Seekers Only</source>
        <translation>Pour amateurs de sensations fortes</translation>
    </message>
    <message>
        <source>WARNING: Changing the default performance settings can result in poor performance and program instability. Only the default settings are tested and supported. Use at your own risk.</source>
        <translation>ATTENTION&#xa0;: modifier les réglages de performances par défaut peut ralentir le programme et le rendre instable. Seuls les réglages par défaut sont testés et pris en charge. À utiliser à vos risques et périls.</translation>
    </message>
    <message>
        <source>CPU Threads</source>
        <translation>Threads CPU</translation>
    </message>
    <message>
        <source>Threads to use for CPU-intensive processing.</source>
        <translation>Threads utilisés pour les traitements intensifs du processeur.</translation>
    </message>
    <message>
        <source>Recommended Setting - the native number of threads supported by your CPU. Setting this too low will result in poor performance.</source>
        <translation>Réglage recommandé - le nombre natif de threads pris en charge par votre CPU. Une valeur trop faible dégrade les performances.</translation>
    </message>
    <message>
        <source>I/O Threads</source>
        <translation>Threads d’E/S</translation>
    </message>
    <message>
        <source>Threads to use for disk-related processing.</source>
        <translation>Threads utilisés pour les traitements liés au disque.</translation>
    </message>
    <message>
        <source>For classic hard drives only one I/O Thread is recommended. SSDs or high-performance RAIDs may see improved performance by increasing the number of I/O Threads (2-4).</source>
        <translation>Pour les disques durs classiques, un seul thread d’E/S est recommandé. Avec des SSD ou des RAID très performants, un plus grand nombre de threads d’E/S (2 à 4) peut améliorer les performances.</translation>
    </message>
    <message>
        <source>Batch Items in Flight</source>
        <translation>Éléments de lot simultanés</translation>
    </message>
    <message>
        <source>Images to process at once for batch operations.</source>
        <translation>Images traitées en même temps dans les lots.</translation>
    </message>
    <message>
        <source>Increasing this will use more memory and may result in poor performance.</source>
        <translation>Une valeur plus élevée utilise plus de mémoire et peut dégrader les performances.</translation>
    </message>
    <message>
        <source>Reset All</source>
        <translation>Tout réinitialiser</translation>
    </message>
    <message>
        <source>Restart the application to apply the changes.</source>
        <translation>Redémarrez l’application pour appliquer les modifications.</translation>
    </message>
    <message>
        <source>Reset to Default</source>
        <translation>Rétablir la valeur par défaut</translation>
    </message>
</context>
<context>
    <name>PhotoActions</name>
    <message>
        <source>Glintmark Warning</source>
        <translation>Avertissement Glintmark</translation>
    </message>
    <message>
        <source>The new version command cannot process selections from multiple catalogs.</source>
        <translation>La commande Nouvelle version ne peut pas traiter une sélection issue de plusieurs catalogues.</translation>
    </message>
    <message>
        <source>Stacks can&apos;t contain versions from multiple catalogs.</source>
        <translation>Les piles ne peuvent pas contenir de versions issues de plusieurs catalogues.</translation>
    </message>
    <message>
        <source>&lt;p&gt;%1 Master Version(s) and %2 derived Version(s) are selected.&lt;/p&gt;</source>
        <translation>&lt;p&gt;%1 version(s) maître(s) et %2 version(s) dérivée(s) sont sélectionnées.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>&lt;p&gt;%1 Master Version(s) are selected.&lt;/p&gt;</source>
        <translation>&lt;p&gt;%1 version(s) maître(s) sont sélectionnées.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Confirm Removal of Master Versions</source>
        <translation>Confirmer la suppression des versions maîtres</translation>
    </message>
    <message>
        <source>Recycle Bin</source>
        <translation>Corbeille</translation>
    </message>
    <message>
        <source>This will delete and move the selected Master Files to your computer&apos;s %1, and will remove all of the versions derived from the selected master versions.</source>
        <translation>Les fichiers maîtres sélectionnés seront supprimés et placés dans la %1 de votre ordinateur. Toutes les versions dérivées des versions maîtres sélectionnées seront supprimées.</translation>
    </message>
    <message>
        <source>Delete Master Files</source>
        <translation>Supprimer les fichiers maîtres</translation>
    </message>
    <message>
        <source>Move Master Files to Trash
Delete the Master File and move it to your computer&apos;s %1.  You could be deleting your only copy of the file.</source>
        <translation>Placer les fichiers maîtres dans la corbeille
Supprime le fichier maître et le place dans la %1 de votre ordinateur. C’est peut-être votre seule copie du fichier.</translation>
    </message>
    <message>
        <source>This will remove all of the versions derived from the master version, even if they are in a different folder.</source>
        <translation>Toutes les versions dérivées de la version maître seront supprimées, même si elles se trouvent dans un autre dossier.</translation>
    </message>
    <message>
        <source>Remove Versions</source>
        <translation>Supprimer les versions</translation>
    </message>
    <message>
        <source>Write Glintmark XMP File</source>
        <translation>Écrire le fichier XMP Glintmark</translation>
    </message>
    <message>
        <source>Write Standard XMP Files</source>
        <translation>Écrire les fichiers XMP standard</translation>
    </message>
    <message>
        <source> Failed</source>
        <translation> (échec)</translation>
    </message>
    <message>
        <source>Merging Metadata...</source>
        <translation>Fusion des métadonnées...</translation>
    </message>
    <message>
        <source>Merge External Metadata</source>
        <translation>Fusionner les métadonnées externes</translation>
    </message>
    <message>
        <source>Processing %1 of %2.</source>
        <translation>Traitement de %1 sur %2.</translation>
    </message>
    <message>
        <source>Show Master File Location</source>
        <translation>Afficher l’emplacement du fichier maître</translation>
    </message>
    <message>
        <source>The folder can&apos;t be shown: %1</source>
        <translation>Le dossier ne peut pas être affiché&#xa0;: %1</translation>
    </message>
    <message>
        <source>Importing selected files</source>
        <translation>Importation des fichiers sélectionnés</translation>
    </message>
    <message>
        <source>Import files cancelled</source>
        <translation>Importation des fichiers annulée</translation>
    </message>
    <message>
        <source>Another photo has its name now.</source>
        <translation>Une autre photo porte maintenant son nom.</translation>
    </message>
</context>
<context>
    <name>PictureTools</name>
    <message>
        <source>Cropping</source>
        <translation>Recadrage</translation>
    </message>
    <message>
        <source>Remove Red Eyes</source>
        <translation>Corriger les yeux rouges</translation>
    </message>
</context>
<context>
    <name>PluginCommands</name>
    <message>
        <source>Install Plugin</source>
        <translation>Installer un plug-in</translation>
    </message>
    <message>
        <source>Glintmark 2 Plugin Archive (*.gmzplug)</source>
        <translation>Archive de plug-in Glintmark 2 (*.gmzplug)</translation>
    </message>
</context>
<context>
    <name>PluginFileData</name>
    <message>
        <source>Plugin bundle does not exist: %1</source>
        <translation>Le paquet du plug-in n’existe pas&#xa0;: %1</translation>
    </message>
    <message>
        <source>Unable to delete Info.gmpxml file: %1</source>
        <translation>Impossible de supprimer le fichier Info.gmpxml&#xa0;: %1</translation>
    </message>
    <message>
        <source>Unable to delete %1</source>
        <translation>Impossible de supprimer %1</translation>
    </message>
</context>
<context>
    <name>PluginManager</name>
    <message>
        <source>Plugin &quot;%1&quot; was successfully installed.

</source>
        <translation>Le plug-in «&#xa0;%1&#xa0;» a été installé.

</translation>
    </message>
    <message>
        <source>Restart Now</source>
        <translation>Redémarrer maintenant</translation>
    </message>
    <message>
        <source>Restart Later</source>
        <translation>Redémarrer plus tard</translation>
    </message>
    <message>
        <source>Plugin Successfully Installed</source>
        <translation>Plug-in installé</translation>
    </message>
    <message>
        <source>Restart the application to apply the plugin changes. Restart now?</source>
        <translation>Redémarrez l’application pour appliquer les modifications du plug-in. Redémarrer maintenant&#xa0;?</translation>
    </message>
    <message>
        <source>Error opening plugin archive: %1</source>
        <translation>Erreur à l’ouverture de l’archive du plug-in&#xa0;: %1</translation>
    </message>
    <message>
        <source>Error reading plugin manifest file from archive.</source>
        <translation>Erreur à la lecture du manifeste du plug-in dans l’archive.</translation>
    </message>
    <message>
        <source>Plugin was not packaged properly as a bundle.</source>
        <translation>Le plug-in n’a pas été correctement empaqueté.</translation>
    </message>
    <message>
        <source>Install plugin: %1?</source>
        <translation>Installer le plug-in&#xa0;: %1&#xa0;?</translation>
    </message>
    <message>
        <source>Install</source>
        <translation>Installer</translation>
    </message>
    <message>
        <source>Replace damaged plugin: %1?</source>
        <translation>Remplacer le plug-in endommagé&#xa0;: %1&#xa0;?</translation>
    </message>
    <message>
        <source>There appears to be an existing plugin that is damaged. Do you want to replace it?

</source>
        <translation>Un plug-in existant semble endommagé. Voulez-vous le remplacer&#xa0;?

</translation>
    </message>
    <message>
        <source>All existing files will be deleted in %1

.</source>
        <translation>Tous les fichiers existants dans %1 seront supprimés.

</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>Remplacer</translation>
    </message>
    <message>
        <source>Replace existing plugin: %1?</source>
        <translation>Remplacer le plug-in existant&#xa0;: %1&#xa0;?</translation>
    </message>
    <message>
        <source>The same or newer version (%1) of this plugin is already installed. </source>
        <translation>La même version (%1) de ce plug-in, ou une plus récente, est déjà installée. </translation>
    </message>
    <message>
        <source>Do you want to replace the current version with this one (%1)?

</source>
        <translation>Voulez-vous remplacer la version actuelle par celle-ci (%1)&#xa0;?

</translation>
    </message>
    <message>
        <source>Would you like to upgrade the %1 plugin (%2) to version %3?

</source>
        <translation>Voulez-vous mettre à niveau le plug-in %1 (%2) vers la version %3&#xa0;?

</translation>
    </message>
    <message>
        <source>Upgrade existing plugin: %1?</source>
        <translation>Mettre à niveau le plug-in existant&#xa0;: %1&#xa0;?</translation>
    </message>
    <message>
        <source>Upgrade</source>
        <translation>Mettre à niveau</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuler</translation>
    </message>
    <message>
        <source>The selected plugin is not supported on this platform.</source>
        <translation>Le plug-in sélectionné n’est pas pris en charge sur cette plate-forme.</translation>
    </message>
    <message>
        <source>Plugin was packaged with an unsupported SDK: %1. The plugin should be built and packaged with the current SDK.</source>
        <translation>Le plug-in a été empaqueté avec un SDK non pris en charge&#xa0;: %1. Il doit être créé et empaqueté avec le SDK actuel.</translation>
    </message>
    <message>
        <source>Unable to extract plugin files to %1</source>
        <translation>Impossible d’extraire les fichiers du plug-in dans %1</translation>
    </message>
    <message>
        <source>Unable to uninstall existing plugin: %1
	%2</source>
        <translation>Impossible de désinstaller le plug-in existant&#xa0;: %1
	%2</translation>
    </message>
    <message>
        <source>There was an error installing the plugin:</source>
        <translation>Une erreur est survenue lors de l’installation du plug-in&#xa0;:</translation>
    </message>
    <message>
        <source>Please contact the plugin author</source>
        <translation>Contactez l’auteur du plug-in</translation>
    </message>
</context>
<context>
    <name>PreferencePane</name>
    <message>
        <source>&lt;b&gt;*Restart the application to apply the changes.&lt;/b&gt;</source>
        <translation>&lt;b&gt;*Redémarrez l’application pour appliquer les modifications.&lt;/b&gt;</translation>
    </message>
</context>
<context>
    <name>PreferencesDialog</name>
    <message>
        <source>General</source>
        <translation>Général</translation>
    </message>
    <message>
        <source>Display</source>
        <translation>Affichage</translation>
    </message>
    <message>
        <source>Color Management</source>
        <translation>Gestion des couleurs</translation>
    </message>
    <message>
        <source>Import &amp; Cache</source>
        <translation>Importation et cache</translation>
    </message>
    <message>
        <source>Renaming</source>
        <translation>Renommage</translation>
    </message>
    <message>
        <source>Sequences</source>
        <translation>Séquences</translation>
    </message>
    <message>
        <source>Keyboard</source>
        <translation>Clavier</translation>
    </message>
    <message>
        <source>Soft Proofing</source>
        <translation>Épreuvage écran</translation>
    </message>
    <message>
        <source>Copy Sets</source>
        <translation>Jeux de copie</translation>
    </message>
    <message>
        <source>Default Settings</source>
        <translation>Réglages par défaut</translation>
    </message>
    <message>
        <source>Cropping</source>
        <translation>Recadrage</translation>
    </message>
    <message>
        <source>External Editor</source>
        <translation>Éditeur externe</translation>
    </message>
    <message>
        <source>Performance</source>
        <translation>Performances</translation>
    </message>
    <message>
        <source>Development</source>
        <translation>Développement</translation>
    </message>
    <message>
        <source>Preferences</source>
        <translation>Préférences</translation>
    </message>
    <message>
        <source>Hardware Acceleration</source>
        <translation>Accélération matérielle</translation>
    </message>
</context>
<context>
    <name>PresetList</name>
    <message>
        <source>Add Preset</source>
        <translation>Ajouter un préréglage</translation>
    </message>
    <message>
        <source>Remove Selected Preset</source>
        <translation>Supprimer le préréglage sélectionné</translation>
    </message>
    <message>
        <source>Presets</source>
        <translation>Préréglages</translation>
    </message>
</context>
<context>
    <name>Presets</name>
    <message>
        <source>Presets</source>
        <translation>Préréglages</translation>
    </message>
</context>
<context>
    <name>PrintControllerAsset</name>
    <message>
        <source>Print batch &quot;%1&quot; complete.</source>
        <translation>Lot d’impression «&#xa0;%1&#xa0;» terminé.</translation>
    </message>
    <message>
        <source>%1 was not printed</source>
        <translation>%1 n’a pas été imprimé</translation>
    </message>
    <message>
        <source>These photos can&apos;t be read:</source>
        <translation>Ces photos ne peuvent pas être lues&#xa0;:</translation>
    </message>
</context>
<context>
    <name>PrintKind</name>
    <message>
        <source>Printing</source>
        <translation>Impression</translation>
    </message>
    <message>
        <source>new batch</source>
        <translation>nouveau lot</translation>
    </message>
    <message>
        <source>New batch &apos;%1&apos;</source>
        <translation>Nouveau lot «&#xa0;%1&#xa0;»</translation>
    </message>
    <message>
        <source>The print batch could not be deleted because it contains items.</source>
        <translation>Le lot d’impression n’a pas pu être supprimé car il contient des éléments.</translation>
    </message>
    <message>
        <source>Are you sure you want to delete this print batch?</source>
        <translation>Voulez-vous vraiment supprimer ce lot d’impression&#xa0;?</translation>
    </message>
</context>
<context>
    <name>PrintQueue</name>
    <message>
        <source>The print batch %1 can&apos;t be used: it isn&apos;t a print batch file.</source>
        <translation>Le lot d’impression %1 est inutilisable&#xa0;: ce n’est pas un fichier de lot d’impression.</translation>
    </message>
    <message>
        <source>The print batch %1 can&apos;t be used: it was written by a newer version of the program.</source>
        <translation>Le lot d’impression %1 est inutilisable&#xa0;: il a été écrit par une version plus récente du programme.</translation>
    </message>
</context>
<context>
    <name>PrintQueueDialog</name>
    <message>
        <source>Print</source>
        <translation>Imprimer</translation>
    </message>
    <message>
        <source>Pause</source>
        <translation>Pause</translation>
    </message>
    <message>
        <source>Remove</source>
        <translation>Supprimer</translation>
    </message>
    <message>
        <source>Print Settings</source>
        <translation>Réglages d’impression</translation>
    </message>
    <message>
        <source>Print Settings - %1</source>
        <translation>Réglages d’impression - %1</translation>
    </message>
    <message>
        <source>Page %1 of %2</source>
        <translation>Page %1 sur %2</translation>
    </message>
    <message>
        <source>Contact Sheet</source>
        <translation>Planche contact</translation>
    </message>
    <message>
        <source>Rows by Columns</source>
        <translation>Lignes par colonnes</translation>
    </message>
    <message>
        <source>Fixed Size</source>
        <translation>Taille fixe</translation>
    </message>
    <message>
        <source>Custom</source>
        <translation>Personnalisé</translation>
    </message>
    <message>
        <source>Pages</source>
        <translation>Pages</translation>
    </message>
    <message>
        <source>%1 mm</source>
        <translation>%1 mm</translation>
    </message>
    <message>
        <source>Landscape</source>
        <translation>Paysage</translation>
    </message>
    <message>
        <source>Left</source>
        <translation>Gauche</translation>
    </message>
    <message>
        <source>Top</source>
        <translation>Haut</translation>
    </message>
    <message>
        <source>Right</source>
        <translation>Droite</translation>
    </message>
    <message>
        <source>Bottom</source>
        <translation>Bas</translation>
    </message>
    <message>
        <source>Paper</source>
        <translation>Papier</translation>
    </message>
    <message>
        <source>Margins (mm)</source>
        <translation>Marges (mm)</translation>
    </message>
    <message>
        <source>PDF File</source>
        <translation>Fichier PDF</translation>
    </message>
    <message>
        <source>Properties...</source>
        <translation>Propriétés...</translation>
    </message>
    <message>
        <source>Print to File</source>
        <translation>Imprimer vers fichier</translation>
    </message>
    <message>
        <source>PDF files (*.pdf)</source>
        <translation>Fichiers PDF (*.pdf)</translation>
    </message>
    <message>
        <source> dpi</source>
        <translation> ppp</translation>
    </message>
    <message>
        <source>Presets...</source>
        <translation>Préréglages...</translation>
    </message>
    <message>
        <source>Print each page as soon as it is full</source>
        <translation>Imprimer chaque page dès qu’elle est pleine</translation>
    </message>
    <message>
        <source>Printer</source>
        <translation>Imprimante</translation>
    </message>
    <message>
        <source>Resolution</source>
        <translation>Résolution</translation>
    </message>
    <message>
        <source>Profile</source>
        <translation>Profil</translation>
    </message>
    <message>
        <source>Presets</source>
        <translation>Préréglages</translation>
    </message>
    <message>
        <source>Batched</source>
        <translation>En lot</translation>
    </message>
    <message>
        <source>Ready to print</source>
        <translation>Prêt à imprimer</translation>
    </message>
    <message>
        <source>printing</source>
        <translation>impression</translation>
    </message>
    <message>
        <source>Resume</source>
        <translation>Reprendre</translation>
    </message>
    <message>
        <source>Printed:</source>
        <translation>Imprimé&#xa0;:</translation>
    </message>
</context>
<context>
    <name>ProfileChooser</name>
    <message>
        <source>Glintmark 2 only supports RGB color profiles.</source>
        <translation>Glintmark 2 ne prend en charge que les profils de couleur RVB.</translation>
    </message>
</context>
<context>
    <name>QObject</name>
    <message>
        <source>Problems opening lens profiles</source>
        <translation>Problèmes à l’ouverture des profils d’objectif</translation>
    </message>
    <message>
        <source>Glintmark 2 is already running</source>
        <translation>Glintmark 2 est déjà en cours d’exécution</translation>
    </message>
    <message>
        <source>Changes Not Saved</source>
        <translation>Modifications non enregistrées</translation>
    </message>
    <message>
        <source>Your latest changes to photos can&apos;t be saved: their catalog is damaged, and the XMP files next to them can&apos;t be written. Please check that the disk with the photos is connected, not full and not write-protected.</source>
        <translation>Vos dernières modifications de photos ne peuvent pas être enregistrées&#xa0;: leur catalogue est endommagé, et les fichiers XMP à côté d’elles ne peuvent pas être écrits. Vérifiez que le disque des photos est présent, n’est pas plein et n’est pas protégé en écriture.</translation>
    </message>
    <message>
        <source>Your latest changes to photos can&apos;t be saved. Please check that the disk with their catalog is connected and not full.</source>
        <translation>Vos dernières modifications de photos ne peuvent pas être enregistrées. Vérifiez que le disque de leur catalogue est présent et n’est pas plein.</translation>
    </message>
    <message>
        <source>Discard Changes</source>
        <translation>Abandonner les modifications</translation>
    </message>
    <message>
        <source>Unsupported Hardware</source>
        <translation>Matériel non pris en charge</translation>
    </message>
    <message>
        <source>Glintmark 2 requires a CPU with %1 support.  This machine does not feature a compatible CPU.</source>
        <translation>Glintmark 2 nécessite un CPU prenant en charge %1. Cet ordinateur n’a pas de CPU compatible.</translation>
    </message>
    <message>
        <source>Ready</source>
        <translation>Prêt</translation>
    </message>
    <message>
        <source>Initializing</source>
        <translation>Initialisation</translation>
    </message>
    <message>
        <source>Starting Catalog Manager</source>
        <translation>Démarrage du gestionnaire de catalogues</translation>
    </message>
    <message>
        <source>Creating main window</source>
        <translation>Création de la fenêtre principale</translation>
    </message>
    <message>
        <source>The file is write-protected.</source>
        <translation>Le fichier est protégé en écriture.</translation>
    </message>
    <message>
        <source>%1 was changed by another program. It is kept as %2.</source>
        <translation>%1 a été modifié par un autre programme. Il est conservé sous le nom %2.</translation>
    </message>
    <message>
        <source>Unable to write XMP %1: %2</source>
        <translation>Impossible d’écrire le XMP %1&#xa0;: %2</translation>
    </message>
    <message>
        <source>RAW</source>
        <translation>RAW</translation>
    </message>
    <message>
        <source>All supported image types ( </source>
        <translation>Tous les types d’image pris en charge ( </translation>
    </message>
    <message>
        <source>The file can&apos;t be opened.</source>
        <translation>Le fichier ne peut pas être ouvert.</translation>
    </message>
    <message>
        <source>The file isn&apos;t a JPEG, or it is damaged.</source>
        <translation>Le fichier n’est pas un JPEG ou est endommagé.</translation>
    </message>
    <message>
        <source>JPEG files with %1 color channels aren&apos;t supported.</source>
        <translation>Les fichiers JPEG à %1 couches de couleur ne sont pas pris en charge.</translation>
    </message>
    <message>
        <source>JPEG</source>
        <translation>JPEG</translation>
    </message>
    <message>
        <source>This kind of raw file isn&apos;t supported.</source>
        <translation>Ce type de fichier RAW n’est pas pris en charge.</translation>
    </message>
    <message>
        <source>The file can&apos;t be developed: %1</source>
        <translation>Le fichier ne peut pas être développé&#xa0;: %1</translation>
    </message>
    <message>
        <source>Pictures of %1 x %2 pixels aren&apos;t supported.</source>
        <translation>Les images de %1 x %2 pixels ne sont pas prises en charge.</translation>
    </message>
    <message>
        <source>TIFF files with compression %1 aren&apos;t supported.</source>
        <translation>Les fichiers TIFF avec la compression %1 ne sont pas pris en charge.</translation>
    </message>
    <message>
        <source>Only TIFF files with 8 or 16 bits per channel are supported; this one has %1.</source>
        <translation>Seuls les fichiers TIFF à 8 ou 16 bits par couche sont pris en charge&#xa0;; celui-ci en a %1.</translation>
    </message>
    <message>
        <source>Only TIFF files with three channels (red, green and blue) are supported.</source>
        <translation>Seuls les fichiers TIFF à trois couches (rouge, vert et bleu) sont pris en charge.</translation>
    </message>
    <message>
        <source>Tiled TIFF files aren&apos;t supported.</source>
        <translation>Les fichiers TIFF en mosaïque ne sont pas pris en charge.</translation>
    </message>
    <message>
        <source>The file isn&apos;t a TIFF, or it is damaged.</source>
        <translation>Le fichier n’est pas un TIFF ou est endommagé.</translation>
    </message>
    <message>
        <source>The file is damaged: it ends before the end of the image.</source>
        <translation>Le fichier est endommagé&#xa0;: il s’arrête avant la fin de l’image.</translation>
    </message>
    <message>
        <source>TIFF</source>
        <translation>TIFF</translation>
    </message>
    <message>
        <source>Disk Full</source>
        <translation>Disque plein</translation>
    </message>
    <message>
        <source>The disk with %1 is full. Changes to the photo that is shown are kept in memory and saved as soon as there is space. Until then, nothing else can be changed there.</source>
        <translation>Le disque contenant %1 est plein. Les modifications de la photo affichée sont gardées en mémoire et seront enregistrées dès qu’il y aura de la place. D’ici là, rien d’autre ne peut y être modifié.</translation>
    </message>
    <message>
        <source>Catalog in Use</source>
        <translation>Catalogue en cours d’utilisation</translation>
    </message>
    <message>
        <source>The catalog: %1 (%2:%3) is currently being used by another copy of Glintmark 2 %4 and cannot be opened.  If you know that the other station no longer requires this catalog, you can manually remove the following lock file:
%5.</source>
        <translation>Le catalogue %1 (%2:%3) est actuellement utilisé par une autre copie de Glintmark 2 %4 et ne peut pas être ouvert. Si vous savez que l’autre poste n’a plus besoin de ce catalogue, vous pouvez supprimer manuellement le fichier de verrouillage suivant&#xa0;:
%5.</translation>
    </message>
    <message>
        <source>Catalog Unavailable</source>
        <translation>Catalogue indisponible</translation>
    </message>
    <message>
        <source>The catalog: %1 (%2:%3) cannot be locked and will not be opened.</source>
        <translation>Le catalogue %1 (%2:%3) ne peut pas être verrouillé et ne sera pas ouvert.</translation>
    </message>
    <message>
        <source>Previews</source>
        <translation>Aperçus</translation>
    </message>
    <message>
        <source>Creating previews</source>
        <translation>Création des aperçus</translation>
    </message>
    <message>
        <source>Catalog Update</source>
        <translation>Mise à jour du catalogue</translation>
    </message>
    <message>
        <source>The catalog &apos;%1&apos; (%2) needs to be updated. The catalog will not be available until the update is performed. Update now?</source>
        <translation>Le catalogue «&#xa0;%1&#xa0;» (%2) doit être mis à jour. Il ne sera pas disponible avant la mise à jour. Mettre à jour maintenant&#xa0;?</translation>
    </message>
    <message>
        <source>Scheduled cache cleaning</source>
        <translation>Nettoyage programmé du cache</translation>
    </message>
    <message>
        <source>Updated Catalog</source>
        <translation>Catalogue mis à jour</translation>
    </message>
    <message>
        <source>The catalog &apos;%1&apos; (%2) was last used by a newer version of Glintmark.  The updated catalog cannot be opened with this version of Glintmark.</source>
        <translation>Le catalogue «&#xa0;%1&#xa0;» (%2) a été utilisé en dernier par une version plus récente de Glintmark. Le catalogue mis à jour ne peut pas être ouvert avec cette version de Glintmark.</translation>
    </message>
    <message>
        <source>Incompatible Catalog</source>
        <translation>Catalogue incompatible</translation>
    </message>
    <message>
        <source>The catalog &apos;%1&apos; (%2) is not compatible with this version and will not be opened.</source>
        <translation>Le catalogue «&#xa0;%1&#xa0;» (%2) n’est pas compatible avec cette version et ne sera pas ouvert.</translation>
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
        <translation>Fichiers RAW DNG ( *.dng *.DNG )</translation>
    </message>
    <message>
        <source>Fuji RAW files ( *.raf *.RAF )</source>
        <translation>Fichiers RAW Fuji ( *.raf *.RAF )</translation>
    </message>
    <message>
        <source>Kodak RAW files ( *.dcr *.DCR *.kdc *.KDC )</source>
        <translation>Fichiers RAW Kodak ( *.dcr *.DCR *.kdc *.KDC )</translation>
    </message>
    <message>
        <source>Minolta RAW files ( *.mrw *.MRW )</source>
        <translation>Fichiers RAW Minolta ( *.mrw *.MRW )</translation>
    </message>
    <message>
        <source>Panasonic RAW files ( *.raw *.RAW )</source>
        <translation>Fichiers RAW Panasonic ( *.raw *.RAW )</translation>
    </message>
    <message>
        <source>Panasonic RAW files ( *.rw2 *.RW2 *.rwl *.RWL )</source>
        <translation>Fichiers RAW Panasonic ( *.rw2 *.RW2 *.rwl *.RWL )</translation>
    </message>
    <message>
        <source>Samsung RAW files ( *.srw *.SRW )</source>
        <translation>Fichiers RAW Samsung ( *.srw *.SRW )</translation>
    </message>
    <message>
        <source>Generic TIFF Files ( *.tif *.TIF *.tiff *.TIFF)</source>
        <translation>Fichiers TIFF génériques ( *.tif *.TIF *.tiff *.TIFF)</translation>
    </message>
    <message>
        <source>Generic JPEG Files ( *.jpg *.JPG *.jpeg *.JPEG)</source>
        <translation>Fichiers JPEG génériques ( *.jpg *.JPG *.jpeg *.JPEG)</translation>
    </message>
    <message>
        <source>Sony RAW files ( *.arw *.ARW )</source>
        <translation>Fichiers RAW Sony ( *.arw *.ARW )</translation>
    </message>
    <message>
        <source>Pentax/Samsung RAW files ( *.pef *.PEF )</source>
        <translation>Fichiers RAW Pentax/Samsung ( *.pef *.PEF )</translation>
    </message>
    <message>
        <source>Sony RAW files ( *.sr2 *.SR2 )</source>
        <translation>Fichiers RAW Sony ( *.sr2 *.SR2 )</translation>
    </message>
    <message>
        <source>Olympus RAW files ( *.orf *.ORF )</source>
        <translation>Fichiers RAW Olympus ( *.orf *.ORF )</translation>
    </message>
    <message>
        <source>Canon RAW Files ( *.tif *.TIF *.cr2 *.CR2)</source>
        <translation>Fichiers RAW Canon ( *.tif *.TIF *.cr2 *.CR2)</translation>
    </message>
    <message>
        <source>Canon RAW Files ( *.crw *.CRW )</source>
        <translation>Fichiers RAW Canon ( *.crw *.CRW )</translation>
    </message>
    <message>
        <source>Nikon RAW files ( *.nef *.NEF *.nrw *.NRW)</source>
        <translation>Fichiers RAW Nikon ( *.nef *.NEF *.nrw *.NRW)</translation>
    </message>
    <message>
        <source>Invalid image size</source>
        <translation>Taille d’image non valide</translation>
    </message>
    <message>
        <source>Filename</source>
        <translation>Nom de fichier</translation>
    </message>
    <message>
        <source>Full Filename</source>
        <translation>Nom de fichier complet</translation>
    </message>
    <message>
        <source>Misc</source>
        <translation>Divers</translation>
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
        <translation>Marque</translation>
    </message>
    <message>
        <source>Model</source>
        <translation>Modèle</translation>
    </message>
    <message>
        <source>File Type</source>
        <translation>Type de fichier</translation>
    </message>
    <message>
        <source>Width</source>
        <translation>Largeur</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>Hauteur</translation>
    </message>
    <message>
        <source>Date Time</source>
        <translation>Date et heure</translation>
    </message>
    <message>
        <source>Original Date Time</source>
        <translation>Date et heure d’origine</translation>
    </message>
    <message>
        <source>Digitized Date Time</source>
        <translation>Date et heure de numérisation</translation>
    </message>
    <message>
        <source>Copyright</source>
        <translation>Copyright</translation>
    </message>
    <message>
        <source>Description</source>
        <translation>Description</translation>
    </message>
    <message>
        <source>Software</source>
        <translation>Logiciel</translation>
    </message>
    <message>
        <source>Flash</source>
        <translation>Flash</translation>
    </message>
    <message>
        <source>Resolution Unit</source>
        <translation>Unité de résolution</translation>
    </message>
    <message>
        <source>Orientation</source>
        <translation>Orientation</translation>
    </message>
    <message>
        <source>X-Resolution</source>
        <translation>Résolution X</translation>
    </message>
    <message>
        <source>Y-Resolution</source>
        <translation>Résolution Y</translation>
    </message>
    <message>
        <source>Shutter Speed</source>
        <translation>Vitesse d’obturation</translation>
    </message>
    <message>
        <source>Shutter Speed Value</source>
        <translation>Valeur de vitesse d’obturation</translation>
    </message>
    <message>
        <source>Aperture</source>
        <translation>Ouverture</translation>
    </message>
    <message>
        <source>Aperture Value</source>
        <translation>Valeur d’ouverture</translation>
    </message>
    <message>
        <source>Max Aperture</source>
        <translation>Ouverture max.</translation>
    </message>
    <message>
        <source>Max Aperture Value</source>
        <translation>Valeur d’ouverture max.</translation>
    </message>
    <message>
        <source>Exposure Bias</source>
        <translation>Correction d’exposition</translation>
    </message>
    <message>
        <source>Focal Length</source>
        <translation>Focale</translation>
    </message>
    <message>
        <source>Exposure Index</source>
        <translation>Indice d’exposition</translation>
    </message>
    <message>
        <source>Light Source</source>
        <translation>Source de lumière</translation>
    </message>
    <message>
        <source>Brightness Value</source>
        <translation>Valeur de luminosité</translation>
    </message>
    <message>
        <source>Sense Method</source>
        <translation>Méthode de capture</translation>
    </message>
    <message>
        <source>Scene Type</source>
        <translation>Type de scène</translation>
    </message>
    <message>
        <source>Scene Capture Type</source>
        <translation>Type de capture de scène</translation>
    </message>
    <message>
        <source>Exposure Mode</source>
        <translation>Mode d’exposition</translation>
    </message>
    <message>
        <source>White Balance</source>
        <translation>Balance des blancs</translation>
    </message>
    <message>
        <source>35 mm Focal Length</source>
        <translation>Focale équiv. 35 mm</translation>
    </message>
    <message>
        <source>Contrast</source>
        <translation>Contraste</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>Saturation</translation>
    </message>
    <message>
        <source>Subject Distance</source>
        <translation>Distance du sujet</translation>
    </message>
    <message>
        <source>AF Mode</source>
        <translation>Mode AF</translation>
    </message>
    <message>
        <source>Flash Mode</source>
        <translation>Mode du flash</translation>
    </message>
    <message>
        <source>Macro</source>
        <translation>Macro</translation>
    </message>
    <message>
        <source>Metering Mode</source>
        <translation>Mode de mesure</translation>
    </message>
    <message>
        <source>Sharpening</source>
        <translation>Netteté</translation>
    </message>
    <message>
        <source>Color Mode</source>
        <translation>Mode de couleur</translation>
    </message>
    <message>
        <source>Flash Type</source>
        <translation>Type de flash</translation>
    </message>
    <message>
        <source>Max Focal Length</source>
        <translation>Focale max.</translation>
    </message>
    <message>
        <source>Min Focal Length</source>
        <translation>Focale min.</translation>
    </message>
    <message>
        <source>ISO Rating</source>
        <translation>Sensibilité ISO</translation>
    </message>
    <message>
        <source>Lens</source>
        <translation>Objectif</translation>
    </message>
    <message>
        <source>Lens ID</source>
        <translation>ID de l’objectif</translation>
    </message>
    <message>
        <source>White Balance Mode</source>
        <translation>Mode de balance des blancs</translation>
    </message>
    <message>
        <source>Tone</source>
        <translation>Ton</translation>
    </message>
    <message>
        <source>Focal Length Unit</source>
        <translation>Unité de focale</translation>
    </message>
    <message>
        <source>Focal X Res</source>
        <translation>Rés. focale X</translation>
    </message>
    <message>
        <source>Focal X Res Rational</source>
        <translation>Rés. focale X rationnelle</translation>
    </message>
    <message>
        <source>Focal Y Res</source>
        <translation>Rés. focale Y</translation>
    </message>
    <message>
        <source>Focal Y Res Rational</source>
        <translation>Rés. focale Y rationnelle</translation>
    </message>
    <message>
        <source>Jpeg Offset</source>
        <translation>Décalage JPEG</translation>
    </message>
    <message>
        <source>Jpeg Length</source>
        <translation>Longueur JPEG</translation>
    </message>
    <message>
        <source>Bit Depth</source>
        <translation>Profondeur en bits</translation>
    </message>
    <message>
        <source>Compression</source>
        <translation>Compression</translation>
    </message>
    <message>
        <source>Sub Second Time</source>
        <translation>Fraction de seconde</translation>
    </message>
    <message>
        <source>Sub Second Time Original</source>
        <translation>Fraction de seconde d’origine</translation>
    </message>
    <message>
        <source>Sub Second Time Digitized</source>
        <translation>Fraction de seconde de numérisation</translation>
    </message>
    <message>
        <source>EXIF Width</source>
        <translation>Largeur EXIF</translation>
    </message>
    <message>
        <source>EXIF Height</source>
        <translation>Hauteur EXIF</translation>
    </message>
    <message>
        <source>GPS Version</source>
        <translation>Version GPS</translation>
    </message>
    <message>
        <source>GPS Latitude Ref</source>
        <translation>Réf. de latitude GPS</translation>
    </message>
    <message>
        <source>GPS Latitude</source>
        <translation>Latitude GPS</translation>
    </message>
    <message>
        <source>GPS Longitude Ref</source>
        <translation>Réf. de longitude GPS</translation>
    </message>
    <message>
        <source>GPS Longitude</source>
        <translation>Longitude GPS</translation>
    </message>
    <message>
        <source>GPS Altitude Ref</source>
        <translation>Réf. d’altitude GPS</translation>
    </message>
    <message>
        <source>GPS Altitude</source>
        <translation>Altitude GPS</translation>
    </message>
    <message>
        <source>GPS Time</source>
        <translation>Heure GPS</translation>
    </message>
    <message>
        <source>GPS Timestamp from EXIF</source>
        <translation>Horodatage GPS des EXIF</translation>
    </message>
    <message>
        <source>GPS Satellites</source>
        <translation>Satellites GPS</translation>
    </message>
    <message>
        <source>GPS Status</source>
        <translation>État GPS</translation>
    </message>
    <message>
        <source>GPS Measure Mode</source>
        <translation>Mode de mesure GPS</translation>
    </message>
    <message>
        <source>GPS Date</source>
        <translation>Date GPS</translation>
    </message>
    <message>
        <source>GPS Geodetic Survey Data</source>
        <translation>Données géodésiques GPS</translation>
    </message>
    <message>
        <source>Name of the GPS Area</source>
        <translation>Nom de la zone GPS</translation>
    </message>
    <message>
        <source>Name of the method used for detecting location</source>
        <translation>Nom de la méthode de localisation</translation>
    </message>
    <message>
        <source>nogroup</source>
        <translation>nogroup</translation>
    </message>
    <message>
        <source>Color Management</source>
        <translation>Gestion des couleurs</translation>
    </message>
    <message>
        <source>Exposure</source>
        <translation>Exposition</translation>
    </message>
    <message>
        <source>Rotation</source>
        <translation>Rotation</translation>
    </message>
    <message>
        <source>Noise Reduction</source>
        <translation>Atténuation du bruit</translation>
    </message>
    <message>
        <source>Noise Removal</source>
        <translation>Réduction du bruit</translation>
    </message>
    <message>
        <source>Color Balance</source>
        <translation>Balance des couleurs</translation>
    </message>
    <message>
        <source>Layers</source>
        <translation>Calques</translation>
    </message>
    <message>
        <source>Selective Color</source>
        <translation>Couleur sélective</translation>
    </message>
    <message>
        <source>Curves</source>
        <translation>Courbes</translation>
    </message>
    <message>
        <source>Crop</source>
        <translation>Recadrage</translation>
    </message>
    <message>
        <source>Lens Correction</source>
        <translation>Correction d’objectif</translation>
    </message>
    <message>
        <source>Mirror</source>
        <translation>Miroir</translation>
    </message>
    <message>
        <source>RAW Noise</source>
        <translation>Bruit RAW</translation>
    </message>
    <message>
        <source>Local Contrast</source>
        <translation>Contraste local</translation>
    </message>
    <message>
        <source>Color Profiling</source>
        <translation>Profilage des couleurs</translation>
    </message>
    <message>
        <source>Redeye</source>
        <translation>Yeux rouges</translation>
    </message>
    <message>
        <source>Metadata</source>
        <translation>Métadonnées</translation>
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
        <translation>version</translation>
    </message>
    <message>
        <source>Version</source>
        <translation>Version</translation>
    </message>
    <message>
        <source>Color Management Mode</source>
        <translation>Mode de gestion des couleurs</translation>
    </message>
    <message>
        <source>Color Management Mode:&lt;br&gt;None = Linear&lt;br&gt;ICC Profiled mode = ICC Working space proofed per your monitor profile(Recommended)</source>
        <translation>Mode de gestion des couleurs&#xa0;:&lt;br&gt;Aucun = linéaire&lt;br&gt;Mode Profil ICC = espace de travail ICC adapté à votre moniteur (recommandé)</translation>
    </message>
    <message>
        <source>Working Space</source>
        <translation>Espace de travail</translation>
    </message>
    <message>
        <source>Color space used internally.&lt;br&gt; Images will be tagged and saved in this color space.</source>
        <translation>Espace colorimétrique utilisé en interne.&lt;br&gt; Les images seront marquées et enregistrées dans cet espace colorimétrique.</translation>
    </message>
    <message>
        <source>Enable Auto White Balance</source>
        <translation>Activer la balance des blancs auto</translation>
    </message>
    <message>
        <source>Enable alternate white balance</source>
        <translation>Activer l’autre balance des blancs</translation>
    </message>
    <message>
        <source>White Balance Preset</source>
        <translation>Préréglage de balance des blancs</translation>
    </message>
    <message>
        <source>Alternate white balance setting</source>
        <translation>Réglage de l’autre balance des blancs</translation>
    </message>
    <message>
        <source>Auto-Level</source>
        <translation>Niveaux auto</translation>
    </message>
    <message>
        <source>Autoleveling</source>
        <translation>Niveaux automatiques</translation>
    </message>
    <message>
        <source>Auto-Level Shadow Value</source>
        <translation>Valeur des ombres des niveaux auto</translation>
    </message>
    <message>
        <source>Shadow clip percentage</source>
        <translation>Pourcentage d’écrêtage des ombres</translation>
    </message>
    <message>
        <source>Auto-Level Highlight Value</source>
        <translation>Valeur des hautes lumières des niveaux auto</translation>
    </message>
    <message>
        <source>Highlight clip percentage</source>
        <translation>Pourcentage d’écrêtage des hautes lumières</translation>
    </message>
    <message>
        <source>Exposure Adjustment</source>
        <translation>Ajustement de l’exposition</translation>
    </message>
    <message>
        <source>Exposure Value</source>
        <translation>Valeur d’exposition</translation>
    </message>
    <message>
        <source>Highlight Recovery Value</source>
        <translation>Valeur de récup. des hautes lumières</translation>
    </message>
    <message>
        <source>Highlight Recovery value</source>
        <translation>Valeur de récupération des hautes lumières</translation>
    </message>
    <message>
        <source>Highlight Recovery Threshold</source>
        <translation>Seuil de récup. des hautes lumières</translation>
    </message>
    <message>
        <source>Highlight recovery threshold&lt;br&gt;Adjust HR algorithm to account for camera variance.</source>
        <translation>Seuil de récupération des hautes lumières&lt;br&gt;Adapte l’algorithme aux différences entre appareils.</translation>
    </message>
    <message>
        <source>Black Point</source>
        <translation>Point noir</translation>
    </message>
    <message>
        <source>Fill Light Value</source>
        <translation>Valeur du débouchage</translation>
    </message>
    <message>
        <source>Strength of the fill light</source>
        <translation>Force du débouchage</translation>
    </message>
    <message>
        <source>Fill Light Range</source>
        <translation>Plage du débouchage</translation>
    </message>
    <message>
        <source>Range of the effect of the fill light.</source>
        <translation>Plage d’action du débouchage.</translation>
    </message>
    <message>
        <source>Auto Rotate</source>
        <translation>Rotation auto</translation>
    </message>
    <message>
        <source>Image Rotation</source>
        <translation>Rotation de l’image</translation>
    </message>
    <message>
        <source>Rotate Angle</source>
        <translation>Angle de rotation</translation>
    </message>
    <message>
        <source>Free Rotation</source>
        <translation>Rotation libre</translation>
    </message>
    <message>
        <source>Sensitivity</source>
        <translation>Sensibilité</translation>
    </message>
    <message>
        <source>Determines the threshold for sharpening edges</source>
        <translation>Détermine le seuil de netteté des contours</translation>
    </message>
    <message>
        <source>Sharpening Level</source>
        <translation>Niveau de netteté</translation>
    </message>
    <message>
        <source>Amount of sharpening</source>
        <translation>Gain de netteté</translation>
    </message>
    <message>
        <source>Perform image sharpening</source>
        <translation>Appliquer la netteté à l’image</translation>
    </message>
    <message>
        <source>Enable Noise Reduction</source>
        <translation>Activer l’atténuation du bruit</translation>
    </message>
    <message>
        <source>Auto Profile</source>
        <translation>Profil auto</translation>
    </message>
    <message>
        <source>Automatically create a profile for the image.&lt;br&gt;The profile is NOT saved.</source>
        <translation>Créer automatiquement un profil pour l’image.&lt;br&gt;Le profil n’est PAS enregistré.</translation>
    </message>
    <message>
        <source>Profile Name</source>
        <translation>Nom du profil</translation>
    </message>
    <message>
        <source>Name of the noise profile to use (if Auto Profile is off).</source>
        <translation>Nom du profil de bruit à utiliser (si Profil auto est désactivé).</translation>
    </message>
    <message>
        <source>noisereduction</source>
        <translation>noisereduction</translation>
    </message>
    <message>
        <source>Turbo Mode</source>
        <translation>Mode Turbo</translation>
    </message>
    <message>
        <source>Enable Turbo Mode.&lt;br&gt;A faster processing mode that results in a slightly lower quality result.</source>
        <translation>Activer le mode Turbo.&lt;br&gt;Traitement plus rapide, mais d’une qualité légèrement inférieure.</translation>
    </message>
    <message>
        <source>Coarse Processing</source>
        <translation>Traitement grossier</translation>
    </message>
    <message>
        <source>Enable coarse noise processing.</source>
        <translation>Activer le traitement du bruit grossier.</translation>
    </message>
    <message>
        <source>Luma Strength</source>
        <translation>Force luma</translation>
    </message>
    <message>
        <source>Luma Smoothness</source>
        <translation>Lissage luma</translation>
    </message>
    <message>
        <source>Luma Contrast</source>
        <translation>Contraste luma</translation>
    </message>
    <message>
        <source>Chroma Strength</source>
        <translation>Force chroma</translation>
    </message>
    <message>
        <source>Chroma Smoothness</source>
        <translation>Lissage chroma</translation>
    </message>
    <message>
        <source>Chroma Contrast</source>
        <translation>Contraste chroma</translation>
    </message>
    <message>
        <source>Unsharp Mask Amount</source>
        <translation>Gain du masque flou</translation>
    </message>
    <message>
        <source>Unsharp Mask Radius</source>
        <translation>Rayon du masque flou</translation>
    </message>
    <message>
        <source>Automatic tint correction</source>
        <translation>Correction automatique de la teinte</translation>
    </message>
    <message>
        <source>Enable Noise Removal</source>
        <translation>Activer la réduction du bruit</translation>
    </message>
    <message>
        <source>Preset</source>
        <translation>Préréglage</translation>
    </message>
    <message>
        <source>The preset of noise removal</source>
        <translation>Le préréglage de réduction du bruit</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Force</translation>
    </message>
    <message>
        <source>The reduction of noise</source>
        <translation>La réduction du bruit</translation>
    </message>
    <message>
        <source>Details</source>
        <translation>Détails</translation>
    </message>
    <message>
        <source>The clarity of edge</source>
        <translation>La clarté des contours</translation>
    </message>
    <message>
        <source>Red Level</source>
        <translation>Niveau de rouge</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rouge</translation>
    </message>
    <message>
        <source>Green Level</source>
        <translation>Niveau de vert</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Vert</translation>
    </message>
    <message>
        <source>Blue Level</source>
        <translation>Niveau de bleu</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Bleu</translation>
    </message>
    <message>
        <source>Hue</source>
        <translation>Teinte</translation>
    </message>
    <message>
        <source>Vibrance</source>
        <translation>Vibrance</translation>
    </message>
    <message>
        <source>Use HSL</source>
        <translation>Utiliser TSL</translation>
    </message>
    <message>
        <source>Use the HSL color space.</source>
        <translation>Utiliser l’espace colorimétrique TSL.</translation>
    </message>
    <message>
        <source>Use HSV</source>
        <translation>Utiliser TSV</translation>
    </message>
    <message>
        <source>Use the HSV color space.</source>
        <translation>Utiliser l’espace colorimétrique TSV.</translation>
    </message>
    <message>
        <source>Invert Layers</source>
        <translation>Inverser les calques</translation>
    </message>
    <message>
        <source>Invert layer, applying settings outside the currently selected regions</source>
        <translation>Inverser le calque&#xa0;: les réglages s’appliquent hors des zones sélectionnées</translation>
    </message>
    <message>
        <source>Layer Opacity</source>
        <translation>Opacité du calque</translation>
    </message>
    <message>
        <source>Transparency of the layer</source>
        <translation>Transparence du calque</translation>
    </message>
    <message>
        <source>Color Correction</source>
        <translation>Correction des couleurs</translation>
    </message>
    <message>
        <source>Selective Color Data Settings</source>
        <translation>Réglages des données de couleur sélective</translation>
    </message>
    <message>
        <source>Apply Curves</source>
        <translation>Appliquer les courbes</translation>
    </message>
    <message>
        <source>Curve Points</source>
        <translation>Points de courbe</translation>
    </message>
    <message>
        <source>Number of curve points</source>
        <translation>Nombre de points de courbe</translation>
    </message>
    <message>
        <source>Curves Y Points</source>
        <translation>Points Y des courbes</translation>
    </message>
    <message>
        <source>Curve Y points</source>
        <translation>Points Y de la courbe</translation>
    </message>
    <message>
        <source>Curves X Points</source>
        <translation>Points X des courbes</translation>
    </message>
    <message>
        <source>Curve X points</source>
        <translation>Points X de la courbe</translation>
    </message>
    <message>
        <source>Curves Gamma Points</source>
        <translation>Points gamma des courbes</translation>
    </message>
    <message>
        <source>Gamma points</source>
        <translation>Points gamma</translation>
    </message>
    <message>
        <source>Curves Output Min Level</source>
        <translation>Niveau min. de sortie des courbes</translation>
    </message>
    <message>
        <source>Output min level</source>
        <translation>Niveau min. de sortie</translation>
    </message>
    <message>
        <source>Curves Input Min Level</source>
        <translation>Niveau min. d’entrée des courbes</translation>
    </message>
    <message>
        <source>Input min level</source>
        <translation>Niveau min. d’entrée</translation>
    </message>
    <message>
        <source>Curves Input Max Level</source>
        <translation>Niveau max. d’entrée des courbes</translation>
    </message>
    <message>
        <source>Input max level</source>
        <translation>Niveau max. d’entrée</translation>
    </message>
    <message>
        <source>Curves Output Max Level</source>
        <translation>Niveau max. de sortie des courbes</translation>
    </message>
    <message>
        <source>Output max level</source>
        <translation>Niveau max. de sortie</translation>
    </message>
    <message>
        <source>Color Temperature</source>
        <translation>Température de couleur</translation>
    </message>
    <message>
        <source>Color Tint</source>
        <translation>Teinte de couleur</translation>
    </message>
    <message>
        <source>Enable Cropping</source>
        <translation>Activer le recadrage</translation>
    </message>
    <message>
        <source>Enable cropping</source>
        <translation>Activer le recadrage</translation>
    </message>
    <message>
        <source>Lock Aspect</source>
        <translation>Verrouiller le ratio</translation>
    </message>
    <message>
        <source>Lock the current aspect ratio</source>
        <translation>Verrouiller le ratio actuel</translation>
    </message>
    <message>
        <source>Crop Type</source>
        <translation>Type de recadrage</translation>
    </message>
    <message>
        <source>Crop to pixel size or aspect ratio</source>
        <translation>Recadrer en pixels ou en ratio</translation>
    </message>
    <message>
        <source>Crop Left</source>
        <translation>Recadrage gauche</translation>
    </message>
    <message>
        <source>Location of the left side of the crop in resolution independent coordinates</source>
        <translation>Position du côté gauche du recadrage en coordonnées indépendantes de la résolution</translation>
    </message>
    <message>
        <source>Crop Top</source>
        <translation>Recadrage haut</translation>
    </message>
    <message>
        <source>Location of the top of the crop in resolution independent coordinates</source>
        <translation>Position du haut du recadrage en coordonnées indépendantes de la résolution</translation>
    </message>
    <message>
        <source>Crop Height</source>
        <translation>Hauteur du recadrage</translation>
    </message>
    <message>
        <source>Height of the crop</source>
        <translation>Hauteur du recadrage</translation>
    </message>
    <message>
        <source>Crop Width</source>
        <translation>Largeur du recadrage</translation>
    </message>
    <message>
        <source>Width of the crop</source>
        <translation>Largeur du recadrage</translation>
    </message>
    <message>
        <source>Pixels Per Unit</source>
        <translation>Pixels par unité</translation>
    </message>
    <message>
        <source>Crop pixels per unit</source>
        <translation>Pixels par unité du recadrage</translation>
    </message>
    <message>
        <source>Crop Sticky X</source>
        <translation>Recadrage magnétique X</translation>
    </message>
    <message>
        <source>Crop Sticky Y</source>
        <translation>Recadrage magnétique Y</translation>
    </message>
    <message>
        <source>Crop Preset</source>
        <translation>Préréglage de recadrage</translation>
    </message>
    <message>
        <source>Crop Menu Setting</source>
        <translation>Réglage du menu de recadrage</translation>
    </message>
    <message>
        <source>Date</source>
        <translation>Date</translation>
    </message>
    <message>
        <source>Digitized Date</source>
        <translation>Date de numérisation</translation>
    </message>
    <message>
        <source>Title</source>
        <translation>Titre</translation>
    </message>
    <message>
        <source>Priority</source>
        <translation>Priorité</translation>
    </message>
    <message>
        <source>Category</source>
        <translation>Catégorie</translation>
    </message>
    <message>
        <source>Supp. Category</source>
        <translation>Catégorie suppl.</translation>
    </message>
    <message>
        <source>Creator</source>
        <translation>Créateur</translation>
    </message>
    <message>
        <source>Creator&apos;s Job Title</source>
        <translation>Fonction du créateur</translation>
    </message>
    <message>
        <source>Credit</source>
        <translation>Crédit</translation>
    </message>
    <message>
        <source>Caption</source>
        <translation>Légende</translation>
    </message>
    <message>
        <source>Caption Writer</source>
        <translation>Auteur de la légende</translation>
    </message>
    <message>
        <source>City</source>
        <translation>Ville</translation>
    </message>
    <message>
        <source>State</source>
        <translation>Région</translation>
    </message>
    <message>
        <source>Country</source>
        <translation>Pays</translation>
    </message>
    <message>
        <source>Country Code</source>
        <translation>Code du pays</translation>
    </message>
    <message>
        <source>Headline</source>
        <translation>Intitulé</translation>
    </message>
    <message>
        <source>Instructions</source>
        <translation>Instructions</translation>
    </message>
    <message>
        <source>Job ID</source>
        <translation>ID du travail</translation>
    </message>
    <message>
        <source>Source</source>
        <translation>Source</translation>
    </message>
    <message>
        <source>Subject</source>
        <translation>Sujet</translation>
    </message>
    <message>
        <source>Int. Genre</source>
        <translation>Genre int.</translation>
    </message>
    <message>
        <source>Creator&apos;s City</source>
        <translation>Ville du créateur</translation>
    </message>
    <message>
        <source>Creator&apos;s Country</source>
        <translation>Pays du créateur</translation>
    </message>
    <message>
        <source>Creator&apos;s Address</source>
        <translation>Adresse du créateur</translation>
    </message>
    <message>
        <source>Creator&apos;s Postal Code</source>
        <translation>Code postal du créateur</translation>
    </message>
    <message>
        <source>Creator&apos;s State</source>
        <translation>Région du créateur</translation>
    </message>
    <message>
        <source>Creator&apos;s Email</source>
        <translation>E-mail du créateur</translation>
    </message>
    <message>
        <source>Creator&apos;s Phone</source>
        <translation>Téléphone du créateur</translation>
    </message>
    <message>
        <source>Creator&apos;s Website</source>
        <translation>Site Web du créateur</translation>
    </message>
    <message>
        <source>Usage Terms</source>
        <translation>Conditions d’utilisation</translation>
    </message>
    <message>
        <source>Location</source>
        <translation>Lieu</translation>
    </message>
    <message>
        <source>Subject Code</source>
        <translation>Code du sujet</translation>
    </message>
    <message>
        <source>Scene</source>
        <translation>Scène</translation>
    </message>
    <message>
        <source>Pick</source>
        <translation>Retenue</translation>
    </message>
    <message>
        <source>Image has been tagged</source>
        <translation>L’image a été marquée</translation>
    </message>
    <message>
        <source>Keyword List</source>
        <translation>Liste de mots-clés</translation>
    </message>
    <message>
        <source>&lt;h3&gt;Keyword List&lt;/h3&gt;&lt;p&gt;Shows keywords from all selected versions.&lt;/p&gt;&lt;p&gt;Keywords in &lt;font color=&apos;#8DB98D&apos;&gt;green&lt;/font&gt; are applied to only the active version.&lt;/p&gt;&lt;p&gt;Keywords in &lt;font color=&apos;#BC8B8D&apos;&gt;red&lt;/font&gt; are applied to only some of the selected versions.&lt;/p&gt;</source>
        <translation>&lt;h3&gt;Liste de mots-clés&lt;/h3&gt;&lt;p&gt;Affiche les mots-clés de toutes les versions sélectionnées.&lt;/p&gt;&lt;p&gt;Les mots-clés en &lt;font color=&apos;#8DB98D&apos;&gt;vert&lt;/font&gt; ne sont appliqués qu’à la version active.&lt;/p&gt;&lt;p&gt;Les mots-clés en &lt;font color=&apos;#BC8B8D&apos;&gt;rouge&lt;/font&gt; ne sont appliqués qu’à certaines des versions sélectionnées.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Note</translation>
    </message>
    <message>
        <source>Label</source>
        <translation>Libellé</translation>
    </message>
    <message>
        <source>Enable Lens Correction</source>
        <translation>Activer la correction d’objectif</translation>
    </message>
    <message>
        <source>Enable lens correction</source>
        <translation>Activer la correction d’objectif</translation>
    </message>
    <message>
        <source>3rd order coefficient (a)</source>
        <translation>Coefficient du 3e ordre (a)</translation>
    </message>
    <message>
        <source>Third order radial correction coefficient</source>
        <translation>Coefficient de correction radiale du troisième ordre</translation>
    </message>
    <message>
        <source>2nd order coefficient (b)</source>
        <translation>Coefficient du 2e ordre (b)</translation>
    </message>
    <message>
        <source>Second order radial correction coefficient</source>
        <translation>Coefficient de correction radiale du deuxième ordre</translation>
    </message>
    <message>
        <source>1st order coefficient (c)</source>
        <translation>Coefficient du 1er ordre (c)</translation>
    </message>
    <message>
        <source>First order radial correction coefficient</source>
        <translation>Coefficient de correction radiale du premier ordre</translation>
    </message>
    <message>
        <source>Resize</source>
        <translation>Redimensionner</translation>
    </message>
    <message>
        <source>Resize the image to prevent blank edges</source>
        <translation>Redimensionner l’image pour éviter les bords vides</translation>
    </message>
    <message>
        <source>Focal length to use for the correction</source>
        <translation>Focale à utiliser pour la correction</translation>
    </message>
    <message>
        <source>Enable CA Correction</source>
        <translation>Activer la correction AC</translation>
    </message>
    <message>
        <source>Enable chromatic aberration correction.</source>
        <translation>Activer la correction des aberrations chromatiques.</translation>
    </message>
    <message>
        <source>CA: Red/Cyan shift</source>
        <translation>AC&#xa0;: décalage rouge/cyan</translation>
    </message>
    <message>
        <source>Adjust red channel to correct red or cyan fringes.</source>
        <translation>Ajuster la couche rouge pour corriger les franges rouges ou cyan.</translation>
    </message>
    <message>
        <source>CA: Blue/Yellow shift</source>
        <translation>AC&#xa0;: décalage bleu/jaune</translation>
    </message>
    <message>
        <source>Adjust blue channel to correct blue or yellow fringes.</source>
        <translation>Ajuster la couche bleue pour corriger les franges bleues ou jaunes.</translation>
    </message>
    <message>
        <source>Enable Vignette</source>
        <translation>Activer le vignettage</translation>
    </message>
    <message>
        <source>Enable vignette</source>
        <translation>Activer le vignettage</translation>
    </message>
    <message>
        <source>Vignette Radius</source>
        <translation>Rayon du vignettage</translation>
    </message>
    <message>
        <source>Set the edge of the vignette area</source>
        <translation>Définir le bord de la zone de vignettage</translation>
    </message>
    <message>
        <source>Vignette Amount</source>
        <translation>Gain du vignettage</translation>
    </message>
    <message>
        <source>The darkness of the vignette</source>
        <translation>L’assombrissement du vignettage</translation>
    </message>
    <message>
        <source>Camera Manufacturer</source>
        <translation>Fabricant de l’appareil</translation>
    </message>
    <message>
        <source>Camera Model</source>
        <translation>Modèle de l’appareil</translation>
    </message>
    <message>
        <source>Lens Name</source>
        <translation>Nom de l’objectif</translation>
    </message>
    <message>
        <source>GPS Timestamp</source>
        <translation>Horodatage GPS</translation>
    </message>
    <message>
        <source>GPS Date Stamp</source>
        <translation>Date GPS</translation>
    </message>
    <message>
        <source>GPS Map Datum</source>
        <translation>Système géodésique GPS</translation>
    </message>
    <message>
        <source>GPS Area Name</source>
        <translation>Nom de la zone GPS</translation>
    </message>
    <message>
        <source>GPS Processing</source>
        <translation>Traitement GPS</translation>
    </message>
    <message>
        <source>Enable Mirror</source>
        <translation>Activer le miroir</translation>
    </message>
    <message>
        <source>Invert</source>
        <translation>Inverser</translation>
    </message>
    <message>
        <source>Enable Invert</source>
        <translation>Activer l’inversion</translation>
    </message>
    <message>
        <source>RAW De-Noise Enabled</source>
        <translation>Débruitage RAW activé</translation>
    </message>
    <message>
        <source>Enable RAW De-Noise</source>
        <translation>Activer le débruitage RAW</translation>
    </message>
    <message>
        <source>RAW Noise Smoothing Enabled</source>
        <translation>Lissage du bruit RAW activé</translation>
    </message>
    <message>
        <source>Enable RAW Noise Smoothing</source>
        <translation>Activer le lissage du bruit RAW</translation>
    </message>
    <message>
        <source>RAW De-Noise Threshold</source>
        <translation>Seuil de débruitage RAW</translation>
    </message>
    <message>
        <source>RAW De-Noise activation threshold</source>
        <translation>Seuil d’activation du débruitage RAW</translation>
    </message>
    <message>
        <source>RAW De-Noise Blending</source>
        <translation>Fusion du débruitage RAW</translation>
    </message>
    <message>
        <source>RAW De-Noise activation lower blend limit</source>
        <translation>Limite inférieure de fusion du débruitage RAW</translation>
    </message>
    <message>
        <source>Local Contrast Enabled</source>
        <translation>Contraste local activé</translation>
    </message>
    <message>
        <source>Enable Local Contrast</source>
        <translation>Activer le contraste local</translation>
    </message>
    <message>
        <source>Local Contrast Radius</source>
        <translation>Rayon du contraste local</translation>
    </message>
    <message>
        <source>Local Contrast Strength</source>
        <translation>Force du contraste local</translation>
    </message>
    <message>
        <source>Local Contrast Debug</source>
        <translation>Débogage du contraste local</translation>
    </message>
    <message>
        <source>Enable Local Contrast Debug Image</source>
        <translation>Activer l’image de débogage du contraste local</translation>
    </message>
    <message>
        <source>Enable Input ICC Profile</source>
        <translation>Activer le profil ICC d’entrée</translation>
    </message>
    <message>
        <source>Enable a custom input ICC profile</source>
        <translation>Activer un profil ICC d’entrée personnalisé</translation>
    </message>
    <message>
        <source>Input ICC Profile</source>
        <translation>Profil ICC d’entrée</translation>
    </message>
    <message>
        <source>Use a custom input ICC profile</source>
        <translation>Utiliser un profil ICC d’entrée personnalisé</translation>
    </message>
    <message>
        <source>Enable RAW Exposure</source>
        <translation>Activer l’exposition RAW</translation>
    </message>
    <message>
        <source>RAW Exposure Compensation</source>
        <translation>Correction d’exposition RAW</translation>
    </message>
    <message>
        <source>RAW Exposure compensation when camera profiling</source>
        <translation>Correction d’exposition RAW lors du profilage de l’appareil</translation>
    </message>
    <message>
        <source>Redeye Size</source>
        <translation>Taille des yeux rouges</translation>
    </message>
    <message>
        <source>Size of redeye</source>
        <translation>Taille des yeux rouges</translation>
    </message>
    <message>
        <source>Redeye Removal Track</source>
        <translation>Suivi de correction des yeux rouges</translation>
    </message>
    <message>
        <source>Remove Redeye Track</source>
        <translation>Supprimer le suivi des yeux rouges</translation>
    </message>
    <message>
        <source>Redeye Removal Track Stra</source>
        <translation>Suivi de correction des yeux rouges (redressement)</translation>
    </message>
    <message>
        <source>Remove Redeye Track Stra</source>
        <translation>Supprimer le suivi des yeux rouges (redressement)</translation>
    </message>
    <message>
        <source>Redeye Removal Track Crop</source>
        <translation>Suivi de correction des yeux rouges (recadrage)</translation>
    </message>
    <message>
        <source>Remove Redeye Track Crop</source>
        <translation>Supprimer le suivi des yeux rouges (recadrage)</translation>
    </message>
    <message>
        <source>Enable Redeye Removal</source>
        <translation>Activer la correction des yeux rouges</translation>
    </message>
    <message>
        <source>Flash did not fire</source>
        <translation>Flash non déclenché</translation>
    </message>
    <message>
        <source>Flash fired</source>
        <translation>Flash déclenché</translation>
    </message>
    <message>
        <source>Strobe return light not detected</source>
        <translation>Retour de lumière du flash non détecté</translation>
    </message>
    <message>
        <source>Strobe return light detected</source>
        <translation>Retour de lumière du flash détecté</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode</source>
        <translation>Flash déclenché, mode flash forcé</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, return light not detected</source>
        <translation>Flash déclenché, mode flash forcé, retour de lumière non détecté</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, return light detected</source>
        <translation>Flash déclenché, mode flash forcé, retour de lumière détecté</translation>
    </message>
    <message>
        <source>Flash did not fire, compulsory flash mode</source>
        <translation>Flash non déclenché, flash désactivé</translation>
    </message>
    <message>
        <source>Flash did not fire, auto mode</source>
        <translation>Flash non déclenché, mode auto</translation>
    </message>
    <message>
        <source>Flash fired, auto mode</source>
        <translation>Flash déclenché, mode auto</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, return light not detected</source>
        <translation>Flash déclenché, mode auto, retour de lumière non détecté</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, return light detected</source>
        <translation>Flash déclenché, mode auto, retour de lumière détecté</translation>
    </message>
    <message>
        <source>No flash function</source>
        <translation>Pas de fonction flash</translation>
    </message>
    <message>
        <source>Flash fired, red-eye reduction mode</source>
        <translation>Flash déclenché, mode anti-yeux rouges</translation>
    </message>
    <message>
        <source>Flash fired, red-eye reduction mode, return light not detected</source>
        <translation>Flash déclenché, mode anti-yeux rouges, retour de lumière non détecté</translation>
    </message>
    <message>
        <source>Flash fired, red-eye reduction mode, return light detected</source>
        <translation>Flash déclenché, mode anti-yeux rouges, retour de lumière détecté</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, red-eye reduction mode</source>
        <translation>Flash déclenché, mode flash forcé, mode anti-yeux rouges</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, red-eye reduction mode, return light not detected</source>
        <translation>Flash déclenché, mode flash forcé, mode anti-yeux rouges, retour de lumière non détecté</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, red-eye reduction mode, return light detected</source>
        <translation>Flash déclenché, mode flash forcé, mode anti-yeux rouges, retour de lumière détecté</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, red-eye reduction mode</source>
        <translation>Flash déclenché, mode auto, mode anti-yeux rouges</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, return light not detected, red-eye reduction mode</source>
        <translation>Flash déclenché, mode auto, retour de lumière non détecté, mode anti-yeux rouges</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, return light detected, red-eye reduction mode</source>
        <translation>Flash déclenché, mode auto, retour de lumière détecté, mode anti-yeux rouges</translation>
    </message>
    <message>
        <source>Unknown</source>
        <translation>Inconnu</translation>
    </message>
    <message>
        <source>Daylight</source>
        <translation>Lumière du jour</translation>
    </message>
    <message>
        <source>Fluorescent</source>
        <translation>Fluorescent</translation>
    </message>
    <message>
        <source>Tungsten (incandescent light)</source>
        <translation>Tungstène (lumière incandescente)</translation>
    </message>
    <message>
        <source>Fine weather</source>
        <translation>Beau temps</translation>
    </message>
    <message>
        <source>Cloudy weather</source>
        <translation>Temps nuageux</translation>
    </message>
    <message>
        <source>Shade</source>
        <translation>Ombre</translation>
    </message>
    <message>
        <source>Daylight fluorescent (D 5700 - 7100K)</source>
        <translation>Fluorescent lumière du jour (D 5700 - 7100K)</translation>
    </message>
    <message>
        <source>Day white fluorescent (N 4600 - 5400K)</source>
        <translation>Fluorescent blanc jour (N 4600 - 5400K)</translation>
    </message>
    <message>
        <source>Cool white fluorescent (W 3900 - 4500K)</source>
        <translation>Fluorescent blanc froid (W 3900 - 4500K)</translation>
    </message>
    <message>
        <source>White fluorescent (WW 3200 - 3700K)</source>
        <translation>Fluorescent blanc (WW 3200 - 3700K)</translation>
    </message>
    <message>
        <source>Standard light A</source>
        <translation>Lumière standard A</translation>
    </message>
    <message>
        <source>Standard light B</source>
        <translation>Lumière standard B</translation>
    </message>
    <message>
        <source>Standard light C</source>
        <translation>Lumière standard C</translation>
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
        <translation>Tungstène studio ISO</translation>
    </message>
    <message>
        <source>Average</source>
        <translation>Moyenne</translation>
    </message>
    <message>
        <source>Center-Weighted Average</source>
        <translation>Moyenne pondérée centrale</translation>
    </message>
    <message>
        <source>Spot</source>
        <translation>Spot</translation>
    </message>
    <message>
        <source>Multi-Spot</source>
        <translation>Multispot</translation>
    </message>
    <message>
        <source>Multi-Segment</source>
        <translation>Multizone</translation>
    </message>
    <message>
        <source>Partial</source>
        <translation>Partielle</translation>
    </message>
    <message>
        <source>Manual</source>
        <translation>Manuel</translation>
    </message>
    <message>
        <source>Program AE</source>
        <translation>Programme AE</translation>
    </message>
    <message>
        <source>Aperture Priority</source>
        <translation>Priorité ouverture</translation>
    </message>
    <message>
        <source>Shutter Speed Priority</source>
        <translation>Priorité vitesse</translation>
    </message>
    <message>
        <source>Creative (Slow Speed)</source>
        <translation>Créatif (vitesse lente)</translation>
    </message>
    <message>
        <source>Action (High Speed)</source>
        <translation>Action (vitesse rapide)</translation>
    </message>
    <message>
        <source>Portrait</source>
        <translation>Portrait</translation>
    </message>
    <message>
        <source>Landscape</source>
        <translation>Paysage</translation>
    </message>
    <message>
        <source>Auto Exposure</source>
        <translation>Exposition auto</translation>
    </message>
    <message>
        <source>Manual Exposure</source>
        <translation>Exposition manuelle</translation>
    </message>
    <message>
        <source>Auto Bracket</source>
        <translation>Bracketing auto</translation>
    </message>
    <message>
        <source>Portrait - CCW</source>
        <translation>Portrait - antihoraire</translation>
    </message>
    <message>
        <source>Portrait - CW</source>
        <translation>Portrait - horaire</translation>
    </message>
    <message>
        <source>No units</source>
        <translation>Sans unité</translation>
    </message>
    <message>
        <source>Inches</source>
        <translation>Pouces</translation>
    </message>
    <message>
        <source>Centimeters</source>
        <translation>Centimètres</translation>
    </message>
    <message>
        <source>Directly Photographed</source>
        <translation>Photographié directement</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Jaune</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Violet</translation>
    </message>
    <message>
        <source>Untagged</source>
        <translation>Sans marqueur</translation>
    </message>
    <message>
        <source>Tagged as Pick</source>
        <translation>Marquée comme retenue</translation>
    </message>
    <message>
        <source>Tagged as Reject</source>
        <translation>Marquée comme rejetée</translation>
    </message>
    <message>
        <source>Incandescent</source>
        <translation>Incandescent</translation>
    </message>
    <message>
        <source>Sunny</source>
        <translation>Ensoleillé</translation>
    </message>
    <message>
        <source>Cloudy</source>
        <translation>Nuageux</translation>
    </message>
    <message>
        <source>Shady</source>
        <translation>Ombragé</translation>
    </message>
    <message>
        <source>Click White</source>
        <translation>Pipette blanc</translation>
    </message>
    <message>
        <source>Custom Kelvin</source>
        <translation>Kelvin personnalisé</translation>
    </message>
    <message>
        <source>Product</source>
        <translation>Produit</translation>
    </message>
    <message>
        <source>Wedding</source>
        <translation>Mariage</translation>
    </message>
    <message>
        <source>Event</source>
        <translation>Événement</translation>
    </message>
    <message>
        <source>Product Reduced</source>
        <translation>Produit réduit</translation>
    </message>
    <message>
        <source>Product Grayscale</source>
        <translation>Produit en niveaux de gris</translation>
    </message>
    <message>
        <source>Portrait Reduced</source>
        <translation>Portrait réduit</translation>
    </message>
    <message>
        <source>Portrait Grayscale</source>
        <translation>Portrait en niveaux de gris</translation>
    </message>
    <message>
        <source>High Contrast</source>
        <translation>Contraste élevé</translation>
    </message>
    <message>
        <source>Rotated Left 90°</source>
        <translation>Pivotée de 90° à gauche</translation>
    </message>
    <message>
        <source>Rotated 180°</source>
        <translation>Pivotée de 180°</translation>
    </message>
    <message>
        <source>Rotated Right 90°</source>
        <translation>Pivotée de 90° à droite</translation>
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
        <translation>Aucun - linéaire</translation>
    </message>
    <message>
        <source>Tint Max</source>
        <translation>Teinte max.</translation>
    </message>
    <message>
        <source>Tint Min</source>
        <translation>Teinte min.</translation>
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
        <translation>Non défini</translation>
    </message>
    <message>
        <source>%1 bits per sample</source>
        <translation>%1 bits par échantillon</translation>
    </message>
    <message>
        <source>RGB: %1 R: %2 G: %3 B: %4</source>
        <translation>RVB&#xa0;: %1 R&#xa0;: %2 V&#xa0;: %3 B&#xa0;: %4</translation>
    </message>
    <message>
        <source>None</source>
        <translation>Aucun</translation>
    </message>
    <message>
        <source>Other light source </source>
        <translation>Autre source de lumière </translation>
    </message>
    <message>
        <source>Other</source>
        <translation>Autre</translation>
    </message>
    <message>
        <source>Unknown units</source>
        <translation>Unité inconnue</translation>
    </message>
    <message>
        <source>Curve Y Points</source>
        <translation>Points Y de la courbe</translation>
    </message>
    <message>
        <source>Curve X Points</source>
        <translation>Points X de la courbe</translation>
    </message>
    <message>
        <source>Selective Color Data</source>
        <translation>Données de couleur sélective</translation>
    </message>
    <message>
        <source>As Shot</source>
        <translation>Tel quel</translation>
    </message>
    <message>
        <source>Tint Off</source>
        <translation>Teinte désactivée</translation>
    </message>
    <message>
        <source>ICC Profiled</source>
        <translation>Profil ICC</translation>
    </message>
    <message>
        <source>Higher Contrast</source>
        <translation>Contraste plus élevé</translation>
    </message>
    <message>
        <source>Photo Info</source>
        <translation>Infos photo</translation>
    </message>
    <message>
        <source>Color Label</source>
        <translation>Libellé de couleur</translation>
    </message>
    <message>
        <source>Keywords</source>
        <translation>Mots-clés</translation>
    </message>
    <message>
        <source>Flag</source>
        <translation>Marqueur</translation>
    </message>
    <message>
        <source>Camera Make</source>
        <translation>Marque de l’appareil</translation>
    </message>
    <message>
        <source>Rights</source>
        <translation>Droits</translation>
    </message>
    <message>
        <source>Date/Time</source>
        <translation>Date/Heure</translation>
    </message>
    <message>
        <source>Image</source>
        <translation>Image</translation>
    </message>
    <message>
        <source>Status</source>
        <translation>État</translation>
    </message>
    <message>
        <source>ISO</source>
        <translation>ISO</translation>
    </message>
    <message>
        <source>Jan</source>
        <translation>janv.</translation>
    </message>
    <message>
        <source>Feb</source>
        <translation>févr.</translation>
    </message>
    <message>
        <source>Mar</source>
        <translation>mars</translation>
    </message>
    <message>
        <source>Apr</source>
        <translation>avr.</translation>
    </message>
    <message>
        <source>May</source>
        <translation>mai</translation>
    </message>
    <message>
        <source>June</source>
        <translation>juin</translation>
    </message>
    <message>
        <source>July</source>
        <translation>juillet</translation>
    </message>
    <message>
        <source>Aug</source>
        <translation>août</translation>
    </message>
    <message>
        <source>Sept</source>
        <translation>sept.</translation>
    </message>
    <message>
        <source>Oct</source>
        <translation>oct.</translation>
    </message>
    <message>
        <source>Nov</source>
        <translation>nov.</translation>
    </message>
    <message>
        <source>Dec</source>
        <translation>déc.</translation>
    </message>
    <message>
        <source>January</source>
        <translation>janvier</translation>
    </message>
    <message>
        <source>February</source>
        <translation>février</translation>
    </message>
    <message>
        <source>March</source>
        <translation>mars</translation>
    </message>
    <message>
        <source>April</source>
        <translation>avril</translation>
    </message>
    <message>
        <source>August</source>
        <translation>août</translation>
    </message>
    <message>
        <source>September</source>
        <translation>septembre</translation>
    </message>
    <message>
        <source>October</source>
        <translation>octobre</translation>
    </message>
    <message>
        <source>November</source>
        <translation>novembre</translation>
    </message>
    <message>
        <source>December</source>
        <translation>décembre</translation>
    </message>
    <message>
        <source>Monday</source>
        <translation>lundi</translation>
    </message>
    <message>
        <source>Tuesday</source>
        <translation>mardi</translation>
    </message>
    <message>
        <source>Wednesday</source>
        <translation>mercredi</translation>
    </message>
    <message>
        <source>Thursday</source>
        <translation>jeudi</translation>
    </message>
    <message>
        <source>Friday</source>
        <translation>vendredi</translation>
    </message>
    <message>
        <source>Saturday</source>
        <translation>samedi</translation>
    </message>
    <message>
        <source>Sunday</source>
        <translation>dimanche</translation>
    </message>
    <message>
        <source> midnight</source>
        <translation> minuit</translation>
    </message>
    <message>
        <source> noon</source>
        <translation> midi</translation>
    </message>
    <message>
        <source> AM</source>
        <translation> AM</translation>
    </message>
    <message>
        <source> PM</source>
        <translation> PM</translation>
    </message>
    <message>
        <source>Transform fails for working profile %1</source>
        <translation>Échec de la transformation pour le profil de travail %1</translation>
    </message>
    <message>
        <source>The colors can&apos;t be converted to %1</source>
        <translation>Les couleurs ne peuvent pas être converties en %1</translation>
    </message>
    <message>
        <source>Demosaic failed</source>
        <translation>Échec du dématriçage</translation>
    </message>
    <message>
        <source>Current settings layer is NULL</source>
        <translation>Le calque de réglages actuel est NULL</translation>
    </message>
    <message>
        <source>Current option list is NULL</source>
        <translation>La liste d’options actuelle est NULL</translation>
    </message>
    <message>
        <source>Name:	%1
</source>
        <translation>Nom&#xa0;:	%1
</translation>
    </message>
    <message>
        <source>Author:	%1
</source>
        <translation>Auteur&#xa0;:	%1
</translation>
    </message>
    <message>
        <source>Website:	%1
</source>
        <translation>Site Web&#xa0;:	%1
</translation>
    </message>
    <message>
        <source>Version:	%1
</source>
        <translation>Version&#xa0;:	%1
</translation>
    </message>
    <message>
        <source>A printing error has occurred. Printing cancelled.</source>
        <translation>Une erreur d’impression est survenue. Impression annulée.</translation>
    </message>
    <message>
        <source>
Perhaps you do not have write access to %1?</source>
        <translation>
Vous n’avez peut-être pas accès en écriture à %1&#xa0;?</translation>
    </message>
    <message>
        <source>%1 can&apos;t be read.</source>
        <translation>%1 ne peut pas être lu.</translation>
    </message>
    <message>
        <source>The color profile %1 can&apos;t be read.</source>
        <translation>Le profil de couleur %1 ne peut pas être lu.</translation>
    </message>
    <message>
        <source>Settings not saved</source>
        <translation>Réglages non enregistrés</translation>
    </message>
    <message>
        <source>The latest changes to a photo could not be saved in its catalog. Glintmark keeps them and will try again.</source>
        <translation>Les dernières modifications d’une photo n’ont pas pu être enregistrées dans son catalogue. Glintmark les conserve et continue d’essayer.</translation>
    </message>
    <message>
        <source>Out of memory</source>
        <translation>Mémoire insuffisante</translation>
    </message>
    <message>
        <source>Glintmark is unable to allocate additional memory, and will now close.</source>
        <translation>Glintmark ne peut pas allouer de mémoire supplémentaire et va se fermer.</translation>
    </message>
    <message>
        <source>Disk error</source>
        <translation>Erreur de disque</translation>
    </message>
    <message>
        <source>Glintmark encountered an error writing to the disk and will now close</source>
        <translation>Glintmark a rencontré une erreur d’écriture sur le disque et va se fermer</translation>
    </message>
    <message>
        <source>Adjust crop</source>
        <translation>Ajuster le recadrage</translation>
    </message>
    <message>
        <source>Fit crop couldn&apos;t calculate the size.</source>
        <translation>L’adaptation du recadrage n’a pas pu calculer la taille.</translation>
    </message>
    <message>
        <source>Fit Crop</source>
        <translation>Adapter le recadrage</translation>
    </message>
    <message>
        <source>Select crop size</source>
        <translation>Sélectionner la taille de recadrage</translation>
    </message>
    <message>
        <source>Select size couldn&apos;t calculate the dpi. Do you have an image selected?</source>
        <translation>La résolution n’a pas pu être calculée pour cette taille. Une image est-elle sélectionnée&#xa0;?</translation>
    </message>
    <message>
        <source>Adjust Layer</source>
        <translation>Calque Ajuster</translation>
    </message>
    <message>
        <source>Heal/Clone Layer</source>
        <translation>Calque Corriger/Cloner</translation>
    </message>
    <message>
        <source>The batch was not started</source>
        <translation>Le lot n’a pas été démarré</translation>
    </message>
    <message>
        <source>The photos in %1 can&apos;t be read.</source>
        <translation>Les photos de %1 ne peuvent pas être lues.</translation>
    </message>
    <message>
        <source>The folder %1 doesn&apos;t exist.</source>
        <translation>Le dossier %1 n’existe pas.</translation>
    </message>
    <message>
        <source>Presets</source>
        <translation>Préréglages</translation>
    </message>
    <message>
        <source>Select a Profile</source>
        <translation>Sélectionner un profil</translation>
    </message>
    <message>
        <source>Color Profiles (*.icc *.icm)</source>
        <translation>Profils de couleur (*.icc *.icm)</translation>
    </message>
    <message>
        <source>Pictures can&apos;t be converted to the colors of %1.</source>
        <translation>Les images ne peuvent pas être converties aux couleurs de %1.</translation>
    </message>
    <message>
        <source>Other...</source>
        <translation>Autre...</translation>
    </message>
    <message>
        <source>%1 selected of %2 image(s)</source>
        <translation>%1 image(s) sélectionnée(s) sur %2</translation>
    </message>
    <message>
        <source> (%1 hidden)</source>
        <translation> (%1 masquée(s))</translation>
    </message>
    <message>
        <source>Cancelled</source>
        <translation>Annulé</translation>
    </message>
    <message>
        <source>Complete</source>
        <translation>Terminé</translation>
    </message>
    <message>
        <source>Starting</source>
        <translation>Démarrage</translation>
    </message>
    <message>
        <source>%v of %m</source>
        <translation>%v sur %m</translation>
    </message>
    <message>
        <source>Reset All</source>
        <translation>Tout réinitialiser</translation>
    </message>
    <message>
        <source>Reset all adjustments</source>
        <translation>Réinitialiser tous les ajustements</translation>
    </message>
    <message>
        <source>A problem occurred the last time Glintmark 2 was running. For example, a corrupt or unreadable file might have caused the application to shut down.</source>
        <translation>Un problème est survenu lors de la dernière utilisation de Glintmark 2. Un fichier endommagé ou illisible, par exemple, a pu provoquer l’arrêt de l’application.</translation>
    </message>
    <message>
        <source>Do you want Glintmark 2 to return to the last set of files you were working with (Resume) or do you want to clear the last action (Cancel)? </source>
        <translation>Voulez-vous que Glintmark 2 revienne aux derniers fichiers sur lesquels vous travailliez (Reprendre) ou voulez-vous effacer la dernière action (Annuler)&#xa0;? </translation>
    </message>
    <message>
        <source>Resume</source>
        <translation>Reprendre</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuler</translation>
    </message>
    <message>
        <source>Catalog:</source>
        <translation>Catalogue&#xa0;:</translation>
    </message>
    <message>
        <source>Create</source>
        <translation>Créer</translation>
    </message>
    <message>
        <source>OpenCL Failure</source>
        <translation>Échec d’OpenCL</translation>
    </message>
    <message>
        <source>A problem has occurred with your OpenCL device.  OpenCL has been disabled.  The program will now restart.</source>
        <translation>Un problème est survenu avec votre périphérique OpenCL. OpenCL a été désactivé. Le programme va maintenant redémarrer.</translation>
    </message>
    <message>
        <source>OpenCL Initialization Failed</source>
        <translation>Échec de l’initialisation d’OpenCL</translation>
    </message>
    <message>
        <source>Auto Correction</source>
        <translation>Correction auto</translation>
    </message>
    <message>
        <source>Enable Auto Correction</source>
        <translation>Activer la correction automatique</translation>
    </message>
    <message>
        <source>Auto Correction Tint Control</source>
        <translation>Contrôle de la teinte de la correction auto</translation>
    </message>
    <message>
        <source>The photo is no longer in its catalog.</source>
        <translation>La photo n’est plus dans son catalogue.</translation>
    </message>
    <message>
        <source>No files can be created in %1.</source>
        <translation>Aucun fichier ne peut être créé dans %1.</translation>
    </message>
    <message>
        <source>No folder is selected.</source>
        <translation>Aucun dossier n’est choisi.</translation>
    </message>
    <message>
        <source>The folder %1 can&apos;t be created.</source>
        <translation>Le dossier %1 ne peut pas être créé.</translation>
    </message>
    <message>
        <source>It could not be copied to %1.</source>
        <translation>Elle n’a pas pu être copiée dans %1.</translation>
    </message>
    <message>
        <source>It can&apos;t be read.</source>
        <translation>Elle ne peut pas être lue.</translation>
    </message>
    <message>
        <source>Only one instance of Glintmark can run at a time.</source>
        <translation>Une seule instance de Glintmark peut être exécutée à la fois.</translation>
    </message>
    <message>
        <source>Landscape</source>
        <comment>exposure program</comment>
        <translation>Paysage</translation>
    </message>
    <message>
        <source>not a raw file that can be read</source>
        <translation>ce n’est pas un fichier RAW lisible</translation>
    </message>
    <message>
        <source>the encoding doesn&apos;t match the colors</source>
        <translation>le codage ne correspond pas aux couleurs</translation>
    </message>
    <message>
        <source>the file ends before the first row of its picture</source>
        <translation>le fichier s’arrête avant la première ligne de l’image</translation>
    </message>
    <message>
        <source>the file contains no image data</source>
        <translation>le fichier ne contient aucune donnée d’image</translation>
    </message>
    <message>
        <source>the picture is larger than the file can hold</source>
        <translation>l’image est plus grande que ce que le fichier peut contenir</translation>
    </message>
    <message>
        <source>the picture has no pixels</source>
        <translation>l’image n’a aucun pixel</translation>
    </message>
    <message>
        <source>black isn&apos;t below white</source>
        <translation>le noir n’est pas inférieur au blanc</translation>
    </message>
    <message>
        <source>Fujifilm&apos;s compression</source>
        <translation>la compression de Fujifilm</translation>
    </message>
    <message>
        <source>Kodak&apos;s lossy JPEG</source>
        <translation>le JPEG avec perte de Kodak</translation>
    </message>
    <message>
        <source>Nikon&apos;s high efficiency compression</source>
        <translation>la compression à haute efficacité de Nikon</translation>
    </message>
    <message>
        <source>Panasonic&apos;s later compression</source>
        <translation>la compression récente de Panasonic</translation>
    </message>
    <message>
        <source>Redcode</source>
        <translation>Redcode</translation>
    </message>
    <message>
        <source>Samsung&apos;s later compression</source>
        <translation>la compression récente de Samsung</translation>
    </message>
    <message>
        <source>Sony&apos;s second lossless compression</source>
        <translation>la seconde compression sans perte de Sony</translation>
    </message>
    <message>
        <source>floating point DNG</source>
        <translation>le DNG à virgule flottante</translation>
    </message>
    <message>
        <source>lossy DNG</source>
        <translation>le DNG avec perte</translation>
    </message>
    <message>
        <source>this compression of DNG files</source>
        <translation>cette compression de fichiers DNG</translation>
    </message>
    <message>
        <source>%1 is not supported</source>
        <translation>%1 n’est pas pris en charge</translation>
    </message>
    <message>
        <source>from a newer version</source>
        <translation>d’une version plus récente</translation>
    </message>
    <message>
        <source>from another version</source>
        <translation>d’une autre version</translation>
    </message>
    <message>
        <source>1/%1 sec</source>
        <translation>1/%1 s</translation>
    </message>
    <message>
        <source>Cancel Crop</source>
        <translation>Annuler le recadrage</translation>
    </message>
    <message>
        <source>The disk with %1 isn&apos;t connected, or it is failing. Changes to the photo that is shown are kept in memory and saved as soon as it is back. Until then, nothing else can be changed there.</source>
        <translation>Le disque contenant %1 n’est pas connecté ou est défaillant. Les modifications de la photo affichée sont gardées en mémoire et seront enregistrées dès son retour. D’ici là, rien d’autre ne peut y être modifié.</translation>
    </message>
    <message>
        <source>It was copied, but the original can&apos;t be deleted.</source>
        <translation>Elle a été copiée, mais l’original ne peut pas être supprimé.</translation>
    </message>
    <message>
        <source>Glintmark is running on the computer &quot;%1&quot; with the same user folder. Close it there first. If it no longer runs there, delete this file:
%2</source>
        <translation>Glintmark est ouvert sur l’ordinateur «&#xa0;%1&#xa0;» avec le même dossier d’utilisateur. Fermez-le d’abord là-bas. S’il n’y est plus ouvert, supprimez ce fichier&#xa0;:
%2</translation>
    </message>
    <message>
        <source>%1:</source>
        <translation>%1&#xa0;:</translation>
    </message>
    <message>
        <source>%1: %2</source>
        <translation>%1&#xa0;: %2</translation>
    </message>
    <message>
        <source>Exposure Program</source>
        <translation>Programme d’exposition</translation>
    </message>
    <message>
        <source>Manufacturer</source>
        <translation>Marque</translation>
    </message>
    <message>
        <source>It is not a regular file.</source>
        <translation>Ce n’est pas un fichier ordinaire.</translation>
    </message>
    <message>
        <source>It is a link to %1.</source>
        <translation>C’est un lien vers %1.</translation>
    </message>
</context>
<context>
    <name>Queue</name>
    <message>
        <source> copy</source>
        <translation> copie</translation>
    </message>
</context>
<context>
    <name>QueueKind</name>
    <message>
        <source>Duplicate batch &apos;%1&apos;</source>
        <translation>Dupliquer le lot «&#xa0;%1&#xa0;»</translation>
    </message>
    <message>
        <source>Rename batch &apos;%1&apos;</source>
        <translation>Renommer le lot «&#xa0;%1&#xa0;»</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>Supprimer</translation>
    </message>
    <message>
        <source>Confirm delete</source>
        <translation>Confirmer la suppression</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuler</translation>
    </message>
    <message>
        <source>Delete batch &apos;%1&apos;</source>
        <translation>Supprimer le lot «&#xa0;%1&#xa0;»</translation>
    </message>
    <message numerus="yes">
        <source>%n versions sent to %1 batch</source>
        <translation>
            <numerusform>%n version envoyée au lot %1</numerusform>
            <numerusform>%n versions envoyées au lot %1</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n versions sent to %1 print batch</source>
        <translation>
            <numerusform>%n version envoyée au lot d’impression %1</numerusform>
            <numerusform>%n versions envoyées au lot d’impression %1</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>QueueModel</name>
    <message>
        <source> (%1 of %2)</source>
        <translation> (%1 sur %2)</translation>
    </message>
</context>
<context>
    <name>QueuePopupMenu</name>
    <message>
        <source>Select a source folder</source>
        <translation>Sélectionner un dossier source</translation>
    </message>
    <message>
        <source>Settings...</source>
        <translation>Réglages...</translation>
    </message>
    <message>
        <source>Change the batch settings</source>
        <translation>Modifier les réglages du lot</translation>
    </message>
    <message>
        <source>Process a folder (include subfolders)...</source>
        <translation>Traiter un dossier (avec sous-dossiers)...</translation>
    </message>
    <message>
        <source>Process a folder (no subfolders)...</source>
        <translation>Traiter un dossier (sans sous-dossiers)...</translation>
    </message>
    <message>
        <source>Send every item in a folder and all its subfolders to this batch.</source>
        <translation>Envoyer à ce lot tous les éléments d’un dossier et de ses sous-dossiers.</translation>
    </message>
    <message>
        <source>New...</source>
        <translation>Nouveau...</translation>
    </message>
    <message>
        <source>Duplicate</source>
        <translation>Dupliquer</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>Supprimer</translation>
    </message>
    <message>
        <source>Rename</source>
        <translation>Renommer</translation>
    </message>
    <message>
        <source>Set shortcut...</source>
        <translation>Définir le raccourci...</translation>
    </message>
    <message>
        <source>Run</source>
        <translation>Lancer</translation>
    </message>
    <message>
        <source>Job Name</source>
        <translation>Nom du travail</translation>
    </message>
    <message>
        <source>Set...</source>
        <translation>Définir...</translation>
    </message>
    <message>
        <source>Set the job name for this queue</source>
        <translation>Définir le nom du travail de ce lot</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Effacer</translation>
    </message>
    <message>
        <source>Clear the job name so that you will be prompted for it again.</source>
        <translation>Effacer le nom du travail afin qu’il vous soit redemandé.</translation>
    </message>
    <message>
        <source>Destination Folder</source>
        <translation>Dossier de destination</translation>
    </message>
    <message>
        <source>Set the destination folder for this queue.</source>
        <translation>Définir le dossier de destination de ce lot.</translation>
    </message>
    <message>
        <source>Clear the destination so that you will be prompted for it again.</source>
        <translation>Effacer la destination afin qu’elle vous soit redemandée.</translation>
    </message>
    <message>
        <source>Print</source>
        <translation>Imprimer</translation>
    </message>
    <message>
        <source>Select a destination</source>
        <translation>Sélectionner une destination</translation>
    </message>
</context>
<context>
    <name>QueueTableView</name>
    <message>
        <source>To create a batch, right-click here. Then drop photos on it.</source>
        <translation>Pour créer un lot, cliquez ici avec le bouton droit de la souris. Déposez-y ensuite des photos.</translation>
    </message>
</context>
<context>
    <name>QueueToolBox</name>
    <message>
        <source>Library</source>
        <translation>Bibliothèque</translation>
    </message>
    <message>
        <source>File System</source>
        <translation>Système de fichiers</translation>
    </message>
    <message>
        <source>Output</source>
        <translation>Sortie</translation>
    </message>
</context>
<context>
    <name>RatingControls</name>
    <message>
        <source>Rate %1 star(s)</source>
        <translation>Attribuer %1 étoile(s)</translation>
    </message>
    <message>
        <source>Rotate Counter Clockwise</source>
        <translation>Rotation antihoraire</translation>
    </message>
    <message>
        <source>Rotate Clockwise</source>
        <translation>Rotation horaire</translation>
    </message>
    <message>
        <source>Clear Label</source>
        <translation>Retirer le libellé</translation>
    </message>
    <message>
        <source>Rating = %1 Star(s)</source>
        <translation>Note = %1 étoile(s)</translation>
    </message>
    <message>
        <source>None</source>
        <translation>Aucun</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rouge</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Jaune</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Vert</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Bleu</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Violet</translation>
    </message>
    <message>
        <source>Label = </source>
        <translation>Libellé = </translation>
    </message>
    <message>
        <source>Clear Flag</source>
        <translation>Retirer le marqueur</translation>
    </message>
    <message>
        <source>Flag as Pick</source>
        <translation>Marquer comme retenue</translation>
    </message>
    <message>
        <source>Flag as Reject</source>
        <translation>Marquer comme rejetée</translation>
    </message>
    <message>
        <source>Rotate</source>
        <translation>Rotation</translation>
    </message>
</context>
<context>
    <name>RawNoise</name>
    <message>
        <source>Raw Noise</source>
        <translation>Bruit RAW</translation>
    </message>
    <message>
        <source>Remove Hot Pixels</source>
        <translation>Supprimer les pixels chauds</translation>
    </message>
    <message>
        <source>Smooth</source>
        <translation>Lisser</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Force</translation>
    </message>
    <message>
        <source>Blending</source>
        <translation>Fusion</translation>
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
        <translation>Réinitialiser tous les réglages</translation>
    </message>
    <message>
        <source>Reset all adjustments</source>
        <translation>Réinitialiser tous les ajustements</translation>
    </message>
</context>
<context>
    <name>RedeyeItem</name>
    <message>
        <source>Remove redeye</source>
        <translation>Corriger les yeux rouges</translation>
    </message>
</context>
<context>
    <name>RedeyeToolSetting</name>
    <message>
        <source>Enable Redeye Removal</source>
        <translation>Activer la correction des yeux rouges</translation>
    </message>
    <message>
        <source>Size:</source>
        <translation>Taille&#xa0;:</translation>
    </message>
    <message>
        <source>Redeye Tool</source>
        <translation>Outil Yeux rouges</translation>
    </message>
    <message>
        <source>Set redeye size</source>
        <translation>Définir la taille des yeux rouges</translation>
    </message>
    <message>
        <source>Enable/disable redeye</source>
        <translation>Activer/Désactiver la correction des yeux rouges</translation>
    </message>
</context>
<context>
    <name>RegionContextView</name>
    <message>
        <source>Blending</source>
        <translation>Fusion</translation>
    </message>
    <message>
        <source>Additive</source>
        <translation>Additif</translation>
    </message>
    <message>
        <source>Subtractive</source>
        <translation>Soustractif</translation>
    </message>
    <message>
        <source>Change Blending Mode</source>
        <translation>Changer le mode de fusion</translation>
    </message>
    <message>
        <source>Swap Source</source>
        <translation>Permuter source</translation>
    </message>
    <message>
        <source>Swaps the source and destination areas.</source>
        <translation>Permute les zones source et destination.</translation>
    </message>
    <message>
        <source>Swap clone source with destination.</source>
        <translation>Permuter la source du clonage et la destination.</translation>
    </message>
</context>
<context>
    <name>ReloadMetadataCommand</name>
    <message>
        <source>Reload Metadata</source>
        <translation>Recharger les métadonnées</translation>
    </message>
</context>
<context>
    <name>RemoveVersionCommand</name>
    <message>
        <source>Remove version</source>
        <translation>Supprimer la version</translation>
    </message>
</context>
<context>
    <name>RenameDialog</name>
    <message>
        <source>Reset [jobseq]</source>
        <translation>Réinitialiser [jobseq]</translation>
    </message>
    <message>
        <source>Rename all Versions derived from Master Versions</source>
        <translation>Renommer toutes les versions dérivées des versions maîtres</translation>
    </message>
    <message>
        <source>Rename Versions</source>
        <translation>Renommer les versions</translation>
    </message>
    <message>
        <source>custom</source>
        <translation>personnalisé</translation>
    </message>
    <message>
        <source>last format used</source>
        <translation>dernier format utilisé</translation>
    </message>
    <message>
        <source>default</source>
        <translation>par défaut</translation>
    </message>
    <message>
        <source>Select a renaming format for the output images.</source>
        <translation>Sélectionnez un format de renommage pour les images de sortie.</translation>
    </message>
    <message>
        <source>Preview the selected renaming format</source>
        <translation>Aperçu du format de renommage sélectionné</translation>
    </message>
    <message>
        <source>Starting value for the [rseq] renaming value</source>
        <translation>Valeur de départ de [rseq] pour le renommage</translation>
    </message>
    <message>
        <source>Check this option to rename all versions derived from
a single Master Version with a single renaming format</source>
        <translation>Cochez cette option pour renommer toutes les versions dérivées
d’une même version maître avec un seul format de renommage</translation>
    </message>
    <message>
        <source>Save format</source>
        <translation>Enregistrer le format</translation>
    </message>
    <message>
        <source>Format: </source>
        <translation>Format&#xa0;: </translation>
    </message>
    <message>
        <source>New Name: </source>
        <translation>Nouveau nom&#xa0;: </translation>
    </message>
    <message>
        <source>Preview: </source>
        <translation>Aperçu&#xa0;: </translation>
    </message>
    <message>
        <source>Job name:</source>
        <translation>Nom du travail&#xa0;:</translation>
    </message>
    <message>
        <source>Next [rseq]</source>
        <translation>[rseq] suivant</translation>
    </message>
    <message>
        <source>New Shortcut</source>
        <translation>Nouveau raccourci</translation>
    </message>
    <message>
        <source>Enter a name for the renaming shortcut.</source>
        <translation>Saisissez un nom pour le raccourci de renommage.</translation>
    </message>
    <message>
        <source>new shortcut</source>
        <translation>nouveau raccourci</translation>
    </message>
    <message>
        <source>Only the name in the catalog changes, not that of the file.</source>
        <translation>Seul le nom dans le catalogue change, pas celui du fichier.</translation>
    </message>
    <message>
        <source>The file on the disk is renamed, too. It stays in its folder.</source>
        <translation>Le fichier sur le disque est aussi renommé. Il reste dans son dossier.</translation>
    </message>
</context>
<context>
    <name>RenameFormats</name>
    <message>
        <source>Words in square brackets are replaced for each photo:</source>
        <translation>Ce qui est entre crochets est remplacé pour chaque photo&#xa0;:</translation>
    </message>
    <message>
        <source>name of the file, and its extension</source>
        <translation>nom du fichier et son extension</translation>
    </message>
    <message>
        <source>name of the version</source>
        <translation>nom de la version</translation>
    </message>
    <message>
        <source>when it was shot</source>
        <translation>moment de la prise de vue</translation>
    </message>
    <message>
        <source>parts of the date</source>
        <translation>parties de la date</translation>
    </message>
    <message>
        <source>a sequence number, and the same with four digits</source>
        <translation>un numéro séquentiel, et le même à quatre chiffres</translation>
    </message>
    <message>
        <source>name of the job, and a counter of its own</source>
        <translation>nom du travail et un compteur propre à ce travail</translation>
    </message>
    <message>
        <source>what it was shot with</source>
        <translation>matériel et exposition</translation>
    </message>
    <message>
        <source>its metadata</source>
        <translation>ses métadonnées</translation>
    </message>
</context>
<context>
    <name>RenamePreferencesWidget</name>
    <message>
        <source>Renaming Formats</source>
        <translation>Formats de renommage</translation>
    </message>
    <message>
        <source>Format Name</source>
        <translation>Nom du format</translation>
    </message>
    <message>
        <source>Format</source>
        <translation>Format</translation>
    </message>
    <message>
        <source>New format...</source>
        <translation>Nouveau format...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Supprimer l’actuel</translation>
    </message>
    <message>
        <source>The formats could not be saved.</source>
        <translation>Les formats n’ont pas pu être enregistrés.</translation>
    </message>
</context>
<context>
    <name>RenameVersionCommand</name>
    <message>
        <source>Rename version</source>
        <translation>Renommer la version</translation>
    </message>
</context>
<context>
    <name>RoundtripQueue</name>
    <message>
        <source>External Editor</source>
        <translation>Éditeur externe</translation>
    </message>
</context>
<context>
    <name>SelectiveColorWidget</name>
    <message>
        <source>Selective Color</source>
        <translation>Couleur sélective</translation>
    </message>
</context>
<context>
    <name>SequencesPreferencesWidget</name>
    <message>
        <source>Sequences</source>
        <translation>Séquences</translation>
    </message>
    <message>
        <source>Sequence Name</source>
        <translation>Nom de la séquence</translation>
    </message>
    <message>
        <source>Next Value</source>
        <translation>Valeur suivante</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Supprimer l’actuelle</translation>
    </message>
</context>
<context>
    <name>SetToDefaultsCommand</name>
    <message>
        <source>Apply default: </source>
        <translation>Appliquer les réglages par défaut&#xa0;: </translation>
    </message>
    <message>
        <source>These settings can&apos;t be read. The photos they are meant for are unchanged: %1</source>
        <translation>Ces réglages ne peuvent pas être lus, et les photos auxquelles ils sont destinés sont restées telles quelles&#xa0;: %1</translation>
    </message>
    <message>
        <source>Apply default settings</source>
        <translation>Appliquer les réglages par défaut</translation>
    </message>
</context>
<context>
    <name>SettingsCommands</name>
    <message>
        <source>Default Settings for JPEG and TIFF Files</source>
        <translation>Réglages par défaut des fichiers JPEG et TIFF</translation>
    </message>
    <message>
        <source>Default Settings for Raw Files of This Camera</source>
        <translation>Réglages par défaut des fichiers RAW de cet appareil</translation>
    </message>
    <message>
        <source>Default Settings for Raw Files</source>
        <translation>Réglages par défaut des fichiers RAW</translation>
    </message>
    <message>
        <source>Saved camera default settings </source>
        <translation>Réglages par défaut de l’appareil enregistrés </translation>
    </message>
    <message>
        <source>Saved default settings </source>
        <translation>Réglages par défaut enregistrés </translation>
    </message>
    <message>
        <source>Save camera default settings was unsuccessful for </source>
        <translation>Échec de l’enregistrement des réglages par défaut de l’appareil pour </translation>
    </message>
    <message>
        <source>Save default settings was unsuccessful for </source>
        <translation>Échec de l’enregistrement des réglages par défaut pour </translation>
    </message>
</context>
<context>
    <name>SettingsForm</name>
    <message>
        <source>Reset %1</source>
        <translation>Réinitialiser %1</translation>
    </message>
</context>
<context>
    <name>SettingsLayer</name>
    <message>
        <source>Layer</source>
        <translation>Calque</translation>
    </message>
</context>
<context>
    <name>SettingsLocationDialog</name>
    <message>
        <source>Choose Folder Locations</source>
        <translation>Choisir l’emplacement des dossiers</translation>
    </message>
    <message>
        <source>Glintmark 2 Settings Folder:</source>
        <translation>Dossier des réglages de Glintmark 2&#xa0;:</translation>
    </message>
    <message>
        <source>Glintmark 2 maintains a folder for your settings, cache, and user data.  This folder can become quite large and is accessed frequently by the program.

By default, this folder is located relative to your home folder. If you would like to choose an alternate location, select it now.

You can change this location at a later time, but it is recommended that you keep it in the original location. Relocating it later will reset the data in the folder.

If you decide to use an alternate location, please choose one located on a fast drive with lots of free space.</source>
        <translation>Glintmark 2 gère un dossier pour vos réglages, le cache et vos données utilisateur. Ce dossier peut devenir assez volumineux et le programme y accède souvent.

Par défaut, il se trouve dans votre dossier personnel. Si vous préférez un autre emplacement, sélectionnez-le maintenant.

Vous pourrez changer cet emplacement plus tard, mais il est recommandé de conserver celui d’origine. Un déplacement ultérieur réinitialisera les données du dossier.

Si vous choisissez un autre emplacement, prenez-en un sur un disque rapide avec beaucoup d’espace libre.</translation>
    </message>
    <message>
        <source>...</source>
        <translation>...</translation>
    </message>
    <message>
        <source>Glintmark 2 Catalog Location:</source>
        <translation>Emplacement des catalogues Glintmark 2&#xa0;:</translation>
    </message>
    <message>
        <source>Glintmark 2 also creates a default catalog folder for imported images. By default, this folder is created in your user &quot;Pictures&quot; folder.  You can create more catalogs in other locations later.</source>
        <translation>Glintmark 2 crée aussi un dossier de catalogue par défaut pour les images importées. Ce dossier est créé par défaut dans votre dossier «&#xa0;Images&#xa0;». Vous pourrez créer d’autres catalogues ailleurs plus tard.</translation>
    </message>
</context>
<context>
    <name>SettingsReceiver</name>
    <message>
        <source>Reset all adjustments</source>
        <translation>Réinitialiser tous les ajustements</translation>
    </message>
    <message>
        <source>Recognize Lens</source>
        <translation>Détecter l’objectif</translation>
    </message>
</context>
<context>
    <name>SettingsRegion</name>
    <message>
        <source>Circle</source>
        <translation>Cercle</translation>
    </message>
    <message>
        <source>Polygon</source>
        <translation>Polygone</translation>
    </message>
    <message>
        <source>Curve</source>
        <translation>Courbe</translation>
    </message>
    <message>
        <source>Brush</source>
        <translation>Pinceau</translation>
    </message>
    <message>
        <source>Polygon Clone</source>
        <translation>Clonage polygonal</translation>
    </message>
    <message>
        <source>Curve Clone</source>
        <translation>Clonage courbe</translation>
    </message>
    <message>
        <source>Circle Clone</source>
        <translation>Clonage circulaire</translation>
    </message>
    <message>
        <source>Polygon Heal</source>
        <translation>Correction polygonale</translation>
    </message>
    <message>
        <source>Curve Heal</source>
        <translation>Correction courbe</translation>
    </message>
    <message>
        <source>Circle Heal</source>
        <translation>Correction circulaire</translation>
    </message>
</context>
<context>
    <name>SettingsWindow</name>
    <message>
        <source>Adjust</source>
        <translation>Ajuster</translation>
    </message>
    <message>
        <source>Color</source>
        <translation>Couleur</translation>
    </message>
    <message>
        <source>Detail</source>
        <translation>Détail</translation>
    </message>
    <message>
        <source>Geometry</source>
        <translation>Géométrie</translation>
    </message>
    <message>
        <source>Effects</source>
        <translation>Effets</translation>
    </message>
    <message>
        <source>Metadata</source>
        <translation>Métadonnées</translation>
    </message>
    <message>
        <source>Plugins</source>
        <translation>Plug-ins</translation>
    </message>
    <message>
        <source>Tools</source>
        <translation>Outils</translation>
    </message>
    <message>
        <source>Sliders change the %1 selected photos</source>
        <translation>Les curseurs modifient les %1 photos sélectionnées</translation>
    </message>
</context>
<context>
    <name>ShapeContextView</name>
    <message>
        <source>Feather</source>
        <translation>Contour progressif</translation>
    </message>
    <message>
        <source>Resize Feather</source>
        <translation>Modifier le contour progressif</translation>
    </message>
</context>
<context>
    <name>Sharpening</name>
    <message>
        <source>Sharpening</source>
        <translation>Netteté</translation>
    </message>
    <message>
        <source>Sharpen</source>
        <translation>Accentuer</translation>
    </message>
    <message>
        <source>Amount</source>
        <translation>Gain</translation>
    </message>
    <message>
        <source> %</source>
        <translation> %</translation>
    </message>
    <message>
        <source>Finer differences stay as they are</source>
        <translation>Les différences plus fines restent inchangées</translation>
    </message>
    <message>
        <source>Threshold</source>
        <translation>Seuil</translation>
    </message>
</context>
<context>
    <name>ShortcutSettingsModel</name>
    <message>
        <source>( none )</source>
        <translation>( aucun )</translation>
    </message>
    <message>
        <source>Action</source>
        <translation>Action</translation>
    </message>
    <message>
        <source>Shortcut</source>
        <translation>Raccourci</translation>
    </message>
    <message>
        <source>Replace existing shortcut?</source>
        <translation>Remplacer le raccourci existant&#xa0;?</translation>
    </message>
    <message>
        <source>This shortcut is already assigned to %1</source>
        <translation>Ce raccourci est déjà attribué à %1</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>Remplacer</translation>
    </message>
    <message>
        <source>Keyboard Shortcuts</source>
        <translation>Raccourcis clavier</translation>
    </message>
    <message>
        <source>The shortcuts could not be saved: %1</source>
        <translation>Les raccourcis n’ont pas pu être enregistrés&#xa0;: %1</translation>
    </message>
</context>
<context>
    <name>ShortcutWidget</name>
    <message>
        <source>Keyboard Shortcuts</source>
        <translation>Raccourcis clavier</translation>
    </message>
    <message>
        <source>Save...</source>
        <translation>Enregistrer...</translation>
    </message>
    <message>
        <source>Load...</source>
        <translation>Charger...</translation>
    </message>
    <message>
        <source>Default</source>
        <translation>Par défaut</translation>
    </message>
    <message>
        <source>Save Shortcuts to File</source>
        <translation>Enregistrer les raccourcis dans un fichier</translation>
    </message>
    <message>
        <source>XML files (*.xml)</source>
        <translation>Fichiers XML (*.xml)</translation>
    </message>
    <message>
        <source>Open Shortcuts file</source>
        <translation>Ouvrir un fichier de raccourcis</translation>
    </message>
</context>
<context>
    <name>SlideshowWindow</name>
    <message>
        <source>Glintmark 2 Slideshow Settings</source>
        <translation>Réglages du diaporama Glintmark 2</translation>
    </message>
</context>
<context>
    <name>SoftProofingPreferencesWidget</name>
    <message>
        <source>Soft Proofing Color Profiles</source>
        <translation>Profils de couleur d’épreuvage écran</translation>
    </message>
    <message>
        <source>Add Profile...</source>
        <translation>Ajouter un profil...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Supprimer l’actuel</translation>
    </message>
    <message>
        <source>Select a color profile to add to the soft proofing list</source>
        <translation>Sélectionnez un profil de couleur à ajouter à la liste d’épreuvage écran</translation>
    </message>
    <message>
        <source>Color Profiles (*.icc *.icm)</source>
        <translation>Profils de couleur (*.icc *.icm)</translation>
    </message>
    <message>
        <source>Not a valid output profile.</source>
        <translation>Ce n’est pas un profil de sortie valide.</translation>
    </message>
    <message>
        <source>Soft Proofing</source>
        <translation>Épreuvage écran</translation>
    </message>
    <message>
        <source>The list of profiles could not be saved.</source>
        <translation>La liste des profils n’a pas pu être enregistrée.</translation>
    </message>
</context>
<context>
    <name>SortControls</name>
    <message>
        <source>Select Sorting</source>
        <translation>Sélectionner le tri</translation>
    </message>
    <message>
        <source>Sort Ascending or Descending</source>
        <translation>Tri croissant ou décroissant</translation>
    </message>
</context>
<context>
    <name>SortFields</name>
    <message>
        <source>Name</source>
        <translation>Nom</translation>
    </message>
    <message>
        <source>Date</source>
        <translation>Date</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Note</translation>
    </message>
    <message>
        <source>Label</source>
        <translation>Libellé</translation>
    </message>
    <message>
        <source>Flag</source>
        <translation>Marqueur</translation>
    </message>
    <message>
        <source>Custom</source>
        <translation>Personnalisé</translation>
    </message>
    <message>
        <source>Focal Length</source>
        <translation>Focale</translation>
    </message>
    <message>
        <source>Shutter Speed</source>
        <translation>Vitesse d’obturation</translation>
    </message>
    <message>
        <source>F-Number</source>
        <translation>Nombre f</translation>
    </message>
    <message>
        <source>ISO</source>
        <translation>ISO</translation>
    </message>
    <message>
        <source>Flash</source>
        <translation>Flash</translation>
    </message>
    <message>
        <source>Metering Mode</source>
        <translation>Mode de mesure</translation>
    </message>
    <message>
        <source>White Balance Mode</source>
        <translation>Mode de balance des blancs</translation>
    </message>
</context>
<context>
    <name>StackCommand</name>
    <message>
        <source>Stack versions</source>
        <translation>Empiler les versions</translation>
    </message>
</context>
<context>
    <name>StepLine</name>
    <message>
        <source> Failed</source>
        <translation> (échec)</translation>
    </message>
</context>
<context>
    <name>StraightenTool</name>
    <message>
        <source>Straighten angle %1</source>
        <translation>Angle de redressement %1</translation>
    </message>
</context>
<context>
    <name>SystemInfoDialog</name>
    <message>
        <source>System Info</source>
        <translation>Infos système</translation>
    </message>
    <message>
        <source>License</source>
        <translation>Licence</translation>
    </message>
    <message>
        <source>Legal Info</source>
        <translation>Mentions légales</translation>
    </message>
</context>
<context>
    <name>ThumbOrderCommand</name>
    <message>
        <source>Thumbnail Order</source>
        <translation>Ordre des vignettes</translation>
    </message>
    <message>
        <source>Unable to drag and drop thumbnails.</source>
        <translation>Impossible de déplacer les vignettes.</translation>
    </message>
</context>
<context>
    <name>ThumbView</name>
    <message>
        <source>Untag</source>
        <translation>Retirer le marqueur</translation>
    </message>
    <message>
        <source>Tag</source>
        <translation>Retenir</translation>
    </message>
    <message>
        <source>Reject</source>
        <translation>Rejeter</translation>
    </message>
    <message>
        <source>Selection</source>
        <translation>Sélection</translation>
    </message>
    <message>
        <source>Select All</source>
        <translation>Tout sélectionner</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Fermer</translation>
    </message>
    <message>
        <source>Expand</source>
        <translation>Déplier</translation>
    </message>
    <message>
        <source>Edit with Glintmark HDR</source>
        <translation>Modifier avec Glintmark HDR</translation>
    </message>
    <message>
        <source>Settings</source>
        <translation>Réglages</translation>
    </message>
    <message>
        <source>Version</source>
        <translation>Version</translation>
    </message>
    <message>
        <source>Stacking</source>
        <translation>Piles</translation>
    </message>
    <message>
        <source>XMP</source>
        <translation>XMP</translation>
    </message>
    <message>
        <source>Turn off the filter to arrange photos.</source>
        <translation>Désactivez le filtre pour organiser les photos.</translation>
    </message>
    <message>
        <source>Choose a single folder to arrange its photos.</source>
        <translation>Choisissez un seul dossier pour organiser ses photos.</translation>
    </message>
    <message>
        <source>Turn off Show Subfolders to arrange photos.</source>
        <translation>Désactivez « Afficher les sous-dossiers » pour organiser les photos.</translation>
    </message>
    <message>
        <source>Show all photos of the folder to arrange them.</source>
        <translation>Affichez toutes les photos du dossier pour les organiser.</translation>
    </message>
</context>
<context>
    <name>ThumbZoomBar</name>
    <message>
        <source>Thumb Zoom Toolbar</source>
        <translation>Barre de zoom des vignettes</translation>
    </message>
    <message>
        <source>Thumbnail Size</source>
        <translation>Taille des vignettes</translation>
    </message>
</context>
<context>
    <name>ToggleStackCommand</name>
    <message>
        <source>Toggle stacks</source>
        <translation>Replier/Déplier les piles</translation>
    </message>
</context>
<context>
    <name>ToolControl</name>
    <message>
        <source>Reset %1</source>
        <translation>Réinitialiser %1</translation>
    </message>
    <message>
        <source>%1: %2</source>
        <translation>%1&#xa0;: %2</translation>
    </message>
</context>
<context>
    <name>TopToolBar</name>
    <message>
        <source>Top Toolbar</source>
        <translation>Barre d’outils supérieure</translation>
    </message>
</context>
<context>
    <name>UberPopupMenu</name>
    <message>
        <source>Move panel left</source>
        <translation>Déplacer le panneau à gauche</translation>
    </message>
    <message>
        <source>Move panel right</source>
        <translation>Déplacer le panneau à droite</translation>
    </message>
    <message>
        <source>Reset Panels</source>
        <translation>Réinitialiser les panneaux</translation>
    </message>
</context>
<context>
    <name>UberWindow</name>
    <message>
        <source>To see photos, choose File &gt; Import Photos from Folder...</source>
        <translation>Pour voir des photos, choisissez Fichier &gt; Importer les photos d’un dossier...</translation>
    </message>
    <message>
        <source>No photos match your search.</source>
        <translation>Aucune photo ne correspond à votre recherche.</translation>
    </message>
    <message>
        <source>The filter hides all photos here.</source>
        <translation>Le filtre masque toutes les photos ici.</translation>
    </message>
    <message>
        <source>Show them</source>
        <translation>Les afficher</translation>
    </message>
    <message>
        <source>There are no photos directly in this folder.</source>
        <translation>Aucune photo ne se trouve directement dans ce dossier.</translation>
    </message>
    <message>
        <source>Show the photos in its subfolders</source>
        <translation>Afficher celles de ses sous-dossiers</translation>
    </message>
    <message>
        <source>No catalog is open. Choose File &gt; Open Catalog... or File &gt; New Catalog...</source>
        <translation>Aucun catalogue n’est ouvert. Choisissez Fichier &gt; Ouvrir un catalogue... ou Fichier &gt; Nouveau catalogue...</translation>
    </message>
    <message>
        <source>Choose one of the folders below it.</source>
        <translation>Choisissez l’un des dossiers situés en dessous.</translation>
    </message>
    <message>
        <source>Only photos with %1 are shown.</source>
        <translation>Seules les photos avec %1 sont affichées.</translation>
    </message>
    <message>
        <source>Show all</source>
        <translation>Tout afficher</translation>
    </message>
</context>
<context>
    <name>UnStackCommand</name>
    <message>
        <source>Unstack versions</source>
        <translation>Désempiler les versions</translation>
    </message>
</context>
<context>
    <name>UserFile</name>
    <message>
        <source>Changes Not Saved</source>
        <translation>Modifications non enregistrées</translation>
    </message>
    <message>
        <source>&quot;%1&quot; can&apos;t be written: %2</source>
        <translation>«&#xa0;%1&#xa0;» ne peut pas être écrit&#xa0;: %2</translation>
    </message>
    <message>
        <source>it is another kind of file</source>
        <translation>c’est un autre type de fichier</translation>
    </message>
    <message>
        <source>line %1: %2</source>
        <translation>ligne %1&#xa0;: %2</translation>
    </message>
    <message>
        <source>Unreadable File</source>
        <translation>Fichier illisible</translation>
    </message>
    <message>
        <source>&quot;%1&quot; can&apos;t be read (%2).</source>
        <translation>«&#xa0;%1&#xa0;» ne peut pas être lu (%2).</translation>
    </message>
    <message>
        <source>Glintmark creates a new one and keeps the old one as &quot;%1&quot;.</source>
        <translation>Glintmark en commence un nouveau et conserve l’ancien sous le nom «&#xa0;%1&#xa0;».</translation>
    </message>
</context>
<context>
    <name>UserPrompt</name>
    <message>
        <source>Yes</source>
        <translation>Oui</translation>
    </message>
    <message>
        <source>No</source>
        <translation>Non</translation>
    </message>
    <message>
        <source>Try Again</source>
        <translation>Réessayer</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuler</translation>
    </message>
</context>
<context>
    <name>ViewCommands</name>
    <message>
        <source>Magnifier</source>
        <translation>Loupe</translation>
    </message>
</context>
<context>
    <name>Vignette</name>
    <message>
        <source>Vignette</source>
        <translation>Vignettage</translation>
    </message>
    <message>
        <source>Darker or lighter corners</source>
        <translation>Coins plus sombres ou plus clairs</translation>
    </message>
    <message>
        <source>Amount</source>
        <translation>Gain</translation>
    </message>
    <message>
        <source>Radius</source>
        <translation>Rayon</translation>
    </message>
    <message>
        <source>Correct Vignette</source>
        <translation>Corriger le vignettage</translation>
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
        <translation>Glintmark 2 est en train de se fermer correctement. Veuillez patienter jusqu’à la fin de la fermeture.</translation>
    </message>
</context>
<context>
    <name>WarningWidget</name>
    <message>
        <source>Heading</source>
        <translation>En-tête</translation>
    </message>
    <message>
        <source>Message</source>
        <translation>Message</translation>
    </message>
    <message>
        <source>Do not show me this message again.</source>
        <translation>Ne plus afficher ce message.</translation>
    </message>
    <message>
        <source>Yes</source>
        <translation>Oui</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuler</translation>
    </message>
</context>
<context>
    <name>WhiteBalance</name>
    <message>
        <source>White Balance</source>
        <translation>Balance des blancs</translation>
    </message>
    <message>
        <source>Light</source>
        <translation>Lumière</translation>
    </message>
    <message>
        <source>As Shot</source>
        <translation>Tel quel</translation>
    </message>
    <message>
        <source>Sunny</source>
        <translation>Ensoleillé</translation>
    </message>
    <message>
        <source>Cloudy</source>
        <translation>Nuageux</translation>
    </message>
    <message>
        <source>Shady</source>
        <translation>Ombragé</translation>
    </message>
    <message>
        <source>Incandescent</source>
        <translation>Incandescent</translation>
    </message>
    <message>
        <source>Fluorescent</source>
        <translation>Fluorescent</translation>
    </message>
    <message>
        <source>Flash</source>
        <translation>Flash</translation>
    </message>
    <message>
        <source>Click White</source>
        <translation>Pipette blanc</translation>
    </message>
    <message>
        <source>Custom Kelvin</source>
        <translation>Kelvin personnalisé</translation>
    </message>
    <message>
        <source>Click the photo where it should be neutral grey</source>
        <translation>Cliquez sur la photo à un endroit qui doit être gris neutre</translation>
    </message>
    <message>
        <source>Temperature</source>
        <translation>Température</translation>
    </message>
    <message>
        <source> K</source>
        <translation> K</translation>
    </message>
    <message>
        <source>From green to magenta</source>
        <translation>Du vert au magenta</translation>
    </message>
    <message>
        <source>Tint</source>
        <translation>Teinte</translation>
    </message>
</context>
<context>
    <name>WorkLineItemWidget</name>
    <message>
        <source>Pause after current items are finished</source>
        <translation>Pause après les éléments en cours</translation>
    </message>
    <message>
        <source>Cancel after current items are finished</source>
        <translation>Annuler après les éléments en cours</translation>
    </message>
</context>
<context>
    <name>XmpManager</name>
    <message>
        <source>Save Settings</source>
        <translation>Enregistrer</translation>
    </message>
    <message>
        <source>Export XMP</source>
        <translation>Exporter le XMP</translation>
    </message>
    <message>
        <source>The disk with %1 is full. The settings of photos there can&apos;t be saved next to them.</source>
        <translation>Le disque contenant %1 est plein. Les réglages des photos qui s’y trouvent ne peuvent pas être enregistrés à côté d’elles.</translation>
    </message>
    <message>
        <source>The settings of these files could not be saved next to them:
%1</source>
        <translation>Les réglages de ces fichiers n’ont pas pu être enregistrés à côté d’eux&#xa0;:
%1</translation>
    </message>
    <message>
        <source>They are kept in the catalog.</source>
        <translation>Ils sont conservés dans le catalogue.</translation>
    </message>
</context>
<context>
    <name>ZoltriMainWindow</name>
    <message>
        <source>Confirm Quit</source>
        <translation>Confirmer la fermeture</translation>
    </message>
    <message>
        <source>Glintmark 2 is still processing your images.  Quitting Glintmark will end all processing. Are you sure you want to quit?</source>
        <translation>Glintmark 2 traite encore vos images. Quitter Glintmark arrêtera tous les traitements. Voulez-vous vraiment quitter&#xa0;?</translation>
    </message>
    <message>
        <source>Selection</source>
        <translation>Sélection</translation>
    </message>
    <message>
        <source>Open File</source>
        <translation>Ouvrir un fichier</translation>
    </message>
    <message>
        <source>These files can&apos;t be opened:</source>
        <translation>Ces fichiers ne peuvent pas être ouverts&#xa0;:</translation>
    </message>
    <message>
        <source>Glintmark is still processing your images. Unfinished work continues the next time Glintmark starts. Don&apos;t erase any memory card before all is complete. Are you sure you want to quit?</source>
        <translation>Glintmark traite encore vos images. Le travail inachevé reprendra au prochain démarrage de Glintmark. N’effacez aucune carte mémoire avant que tout soit terminé. Voulez-vous vraiment quitter&#xa0;?</translation>
    </message>
</context>
<context>
    <name>ZoltriMenuBar</name>
    <message>
        <source>Export</source>
        <translation>Exporter</translation>
    </message>
    <message>
        <source>Export with Batch Preset</source>
        <translation>Exporter avec un préréglage de lot</translation>
    </message>
    <message>
        <source>Cursor Mode</source>
        <translation>Mode du curseur</translation>
    </message>
    <message>
        <source>Rotation</source>
        <translation>Rotation</translation>
    </message>
    <message>
        <source>Exposure</source>
        <translation>Exposition</translation>
    </message>
    <message>
        <source>White Balance</source>
        <translation>Balance des blancs</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Note</translation>
    </message>
    <message>
        <source>Labels</source>
        <translation>Libellés</translation>
    </message>
    <message>
        <source>Flags</source>
        <translation>Marqueurs</translation>
    </message>
    <message>
        <source>Settings</source>
        <translation>Réglages</translation>
    </message>
    <message>
        <source>Version</source>
        <translation>Version</translation>
    </message>
    <message>
        <source>Stacking</source>
        <translation>Piles</translation>
    </message>
    <message>
        <source>XMP</source>
        <translation>XMP</translation>
    </message>
    <message>
        <source>Magnifier Sizing</source>
        <translation>Taille de la loupe</translation>
    </message>
    <message>
        <source>Zoom</source>
        <translation>Zoom</translation>
    </message>
    <message>
        <source>&amp;Toolbars</source>
        <translation>&amp;Barres d’outils</translation>
    </message>
    <message>
        <source>&amp;File</source>
        <translation>&amp;Fichier</translation>
    </message>
    <message>
        <source>&amp;Edit</source>
        <translation>Édi&amp;tion</translation>
    </message>
    <message>
        <source>&amp;View</source>
        <translation>&amp;Affichage</translation>
    </message>
    <message>
        <source>&amp;Help</source>
        <translation>Aid&amp;e</translation>
    </message>
    <message>
        <source>Soft Proofing Profile</source>
        <translation>Profil d’épreuvage écran</translation>
    </message>
</context>
<context>
    <name>ZoltriToolBar</name>
    <message>
        <source>Glintmark 2 Toolbar</source>
        <translation>Barre d’outils Glintmark 2</translation>
    </message>
    <message>
        <source>Image Zoom</source>
        <translation>Zoom de l’image</translation>
    </message>
    <message>
        <source>
You must create a Layer in order to add regions.</source>
        <translation>
Vous devez créer un calque pour pouvoir ajouter des zones.</translation>
    </message>
    <message>
        <source>Region Cursors</source>
        <translation>Curseurs de zone</translation>
    </message>
    <message>
        <source>Circle</source>
        <translation>Cercle</translation>
    </message>
    <message>
        <source>Polygon</source>
        <translation>Polygone</translation>
    </message>
    <message>
        <source>Curve</source>
        <translation>Courbe</translation>
    </message>
    <message>
        <source>Brush</source>
        <translation>Pinceau</translation>
    </message>
</context>
</TS>

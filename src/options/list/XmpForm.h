#pragma once

/// How a metadata option is written in the standard XMP namespaces. The option's description names the property.
/// Keywords, categories and the GPS group are written by functions of their own, and have none of these forms.
enum class XmpForm : unsigned char {
    None,
    Text,
    LanguageText,  ///< a language alternative; the option's value is the language, "|" and the text
    OrderedList,   ///< an array; in the option's value, "," separates the items
    UnorderedList,
    ContactField,  ///< a field of the structure with the creator's contact data
    Date,
    ReadOnlyDate,
    Number,
    ColorLabel,    ///< the name of a colour; the option's value is 0 to 5
};

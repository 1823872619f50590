#pragma once

/// The light that a picture is to be seen as lit by. Setters store what they are given.
class WhiteBalanceOptions
{
public:
    /// In kelvin. 0: the picked white counts instead.
    int temperature() const { return m_temperature; }
    void setTemperature(int kelvin) { m_temperature = kelvin; }
    /// Positive towards green.
    int tint() const { return m_tint; }
    void setTint(int tint) { m_tint = tint; }
    /// How far the picture adapts, in per cent.
    int sensitivity() const { return m_sensitivity; }
    void setSensitivity(int percent) { m_sensitivity = percent; }

    void getRGBWhitePoint(int &r, int &g, int &b) const;
    /// A colour in bytes. Gives temperature and tint too, or 0 and 0 when it is too far from any white.
    void setRGBWhitePoint(unsigned short r, unsigned short g, unsigned short b);

    bool operator==(const WhiteBalanceOptions &) const = default;

private:
    unsigned short m_red = 255;
    unsigned short m_green = 255;
    unsigned short m_blue = 255;
    int m_temperature = 6500;
    int m_sensitivity = 100;
    int m_tint = 0;
};

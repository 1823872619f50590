#pragma once

/// The colour of the light that white balance makes neutral. Setters don't check their values.
class WhiteBalanceOptions
{
public:
    /// In kelvins. If it is 0, the picked white point is used instead.
    int temperature() const { return m_temperature; }
    void setTemperature(int kelvin) { m_temperature = kelvin; }
    /// Positive values are towards green.
    int tint() const { return m_tint; }
    void setTint(int tint) { m_tint = tint; }
    /// How much colours adapt to the light, in per cent.
    int sensitivity() const { return m_sensitivity; }
    void setSensitivity(int percent) { m_sensitivity = percent; }

    void getRGBWhitePoint(int &r, int &g, int &b) const;
    /// `r`, `g`, `b`: 0 to 255. Also sets temperature and tint. Both are 0 if the colour is too far from any white.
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

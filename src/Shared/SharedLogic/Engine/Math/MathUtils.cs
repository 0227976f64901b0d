namespace CommonProtocol.Sources.CommonProtocol.Utils;

/// <summary>Decimal arithmetic for prices.</summary>
public static class MathUtils
{
    /// <summary>An integer power by repeated squaring; the order of the products decides the last digits.</summary>
    public static decimal PowUint(decimal x, uint n)
    {
        if (n == 0)
            return 1;
        if (n == 1)
            return x;

        decimal evenPart = PowUint(x * x, n / 2);
        return n % 2 == 1 ? evenPart * x : evenPart;
    }
}

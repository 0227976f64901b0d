namespace MorvelLib.SharedLogic.Modules;

/// <summary>Registers a promo command under the name by which the backend asks for it.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class PromoCommandAttribute(string commandKey) : Attribute
{
    public string CommandKey => commandKey;
}

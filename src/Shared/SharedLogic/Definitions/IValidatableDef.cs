using System.Collections;

namespace MorvelLib.Serialization;

/// <summary>A row that can check its page when the page is replaced.</summary>
public interface IValidatableDef
{
    bool Validate(IList oldPage, IList newPage, object newDefs, out string? error);
}

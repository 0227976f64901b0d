using System.Reflection;
using GameServerProtocol.Sources.Logger;

namespace GameServerProtocol.Sources.Extensions;

/// <summary>Puts a message into, and takes it out of, a holder that has one public field for each message type.</summary>
public sealed class MessageWrapper<TMessage>(ILogger? logger)
    where TMessage : class, new()
{
    private readonly FieldInfo[] _fields = typeof(TMessage).GetFields(BindingFlags.Public | BindingFlags.Instance);

    public TMessage WrapMessage(object messageData)
    {
        var message = new TMessage();
        if (_fields.TryGetFirst(field => field.FieldType == messageData.GetType(), out var place))
            place.SetValue(message, messageData);
        else
            logger.ConditionalLogWarning($"{typeof(TMessage)} has no field for {messageData.GetType()}");

        return message;
    }

    public object? GetMessageData(TMessage message, out Type? messageType)
    {
        var place = _fields.FirstOrDefault(field => field.GetValue(message) is not null);
        messageType = place?.FieldType;
        return place?.GetValue(message);
    }
}
